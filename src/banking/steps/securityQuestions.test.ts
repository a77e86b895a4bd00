import { expect, test } from 'vitest'
import { createForm } from '@/forms/open/createForm'
import { field, pageOf } from '@/forms/open/samples.testing'
import { fillQuestions, tieAnswers } from './securityQuestions'

test('the answer to a question goes when another one is chosen, and no other answer does', () => {
  const questions = { options: [{ value: 'school' }, { value: 'teacher' }] }
  const rows = ['1', '2'].flatMap((place) => [
    field('select', `question${place}`, questions),
    field('text', `answer${place}`),
  ])
  const form = createForm(tieAnswers(pageOf(rows)))
  form.open()
  const answers = () => ['answer1', 'answer2'].map((name) => form.find(name)?.getState().options.updatedValue)
  for (const place of ['1', '2']) {
    form.find(`question${place}`)?.choose(questions.options[1])
    form.find(`answer${place}`)?.set(`Daw Mya ${place}`)
  }
  expect(answers()).toEqual(['Daw Mya 1', 'Daw Mya 2'])
  form.find('question1')?.choose(questions.options[0])
  expect(answers()).toEqual(['', 'Daw Mya 2'])
})

test('a question that the bank has by language is asked in that of the user', () => {
  const page = pageOf([field('label', 'question1'), field('text', 'answer1')])
  const data = [{ question: { locale: { en: 'Which was your first school?' } } }]
  const filled = fillQuestions(page, { statusCode: 200, responseCode: 0, data })
  const asked = filled.page_field_configuration.flatMap(({ row }) => row).map(({ options }) => options)
  expect(asked).toMatchObject([
    { updatedValue: data[0]?.question.locale.en },
    { question: data[0]?.question.locale.en },
  ])
})
