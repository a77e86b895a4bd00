import { readText } from '@/core/values/readers'
import { readOwn } from '@/core/values/objects'
import { assignValue } from '@/forms/page/assignValue'
import { inputTypes } from '@/forms/page/inputTypes'
import { mapFields } from '@/forms/page/mapFields'
import type { FieldDescriptor, PageConfiguration } from '@/forms/page/types'
import { wordsOf } from '@/localisation/localised'
import type { ApiResponse } from '@/network/types'
import { AppCache } from '@/store/preferences'
import { run } from '@/store/run'

/** Returns a function that loads the user's security questions, if one of the steps has an address for them. */
export function fetchQuestions(steps: readonly PageConfiguration[]) {
  const method = steps.map((page) => readText(readOwn(page, 'url'))).find((url) => url !== undefined)
  return method === undefined ? undefined : () => run('GET_SECURITY_QUESTION', AppCache.get('Email'), { method })
}

/** Fills the questions into the fields "question1", "question2" etc. Screen readers read them with the answer fields. */
export function fillQuestions(page: PageConfiguration, answer: ApiResponse | undefined): PageConfiguration {
  const questions = Array.isArray(answer?.data) ? (answer.data as unknown[]) : []
  const texts = new Map(questions.map((one, place) => [`question${place + 1}`, wordsOf(readOwn(one, 'question'))]))
  let question: string | undefined
  return {
    ...page,
    page_field_configuration: mapFields(page.page_field_configuration, ({ input_type, options }) => {
      const words = texts.get(options.name ?? '')
      if (words === undefined && !inputTypes[input_type].isTyped) return {}
      const above = question
      question = words
      return words === undefined ? { question: above } : assignValue(input_type, options, words)
    }),
  }
}

/** When the user chooses another question, the answer in the next text field is cleared. */
export function clearAnswersOnChange(page: PageConfiguration): PageConfiguration {
  const fields = page.page_field_configuration.flatMap(({ row }) => row)
  const answerTo = (question: FieldDescriptor) =>
    fields.slice(fields.indexOf(question)).find(({ input_type }) => inputTypes[input_type].isTyped)?.options.name
  return {
    ...page,
    page_field_configuration: mapFields(page.page_field_configuration, (field) => {
      const isOwn = inputTypes[field.input_type].selection !== 'one' || field.options.changeBindIn !== undefined
      return isOwn ? {} : { changeBindIn: answerTo(field), changeResponseField: 'answer' }
    }),
  }
}
