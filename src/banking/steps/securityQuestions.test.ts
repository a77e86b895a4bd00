import { expect, test } from 'vitest'
import { createForm } from '@/forms/open/createForm'
import { field, pageOf } from '@/forms/open/samples.testing'
import { fillQuestions, clearAnswersOnChange } from './securityQuestions'

test.each(['select', 'radio', 'listView'])(
  'when the user chooses another question in a "%s" field, only the answer to that question is cleared',
  (type) => {
    const questions = { options: [{ value: 'school' }, { value: 'teacher' }] }
    const rows = ['1', '2'].flatMap((place) => [
      field(type, `question${place}`, questions),
      field('text', `answer${place}`),
    ])
    const form = createForm(clearAnswersOnChange(pageOf(rows)))
    form.open()
    const answers = () => ['answer1', 'answer2'].map((name) => form.find(name)?.getState().options.updatedValue)
    for (const place of ['1', '2']) {
      form.find(`question${place}`)?.choose(questions.options[1])
      form.find(`answer${place}`)?.set(`Daw Mya ${place}`)
    }
    expect(answers()).toEqual(['Daw Mya 1', 'Daw Mya 2'])
    form.find('question1')?.choose(questions.options[0])
    expect(answers()).toEqual(['', 'Daw Mya 2'])
  },
)

test("a question is shown in the user's language", () => {
  const page = pageOf([field('label', 'question1'), field('text', 'answer1')])
  const data = [{ question: { locale: { en: 'Which was your first school?' } } }]
  const filled = fillQuestions(page, { statusCode: 200, responseCode: 0, data })
  const asked = filled.page_field_configuration.flatMap(({ row }) => row).map(({ options }) => options)
  expect(asked).toMatchObject([
    { updatedValue: data[0]?.question.locale.en },
    { question: data[0]?.question.locale.en },
  ])
})
