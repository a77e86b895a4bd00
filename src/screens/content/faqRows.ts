import { parseArray } from '@/core/values/objects'
import { readData, readRecord, readText } from '@/core/values/readers'
import { findInLanguage } from '@/localisation/localised'

export type FaqRow = Readonly<{
  /** Stays the question's, whatever is searched for. */
  id: string
  /** The name of the category, above the first of its questions. */
  heading?: string
  question: string
  /** HTML. */
  answer: string
}>

/** The bank writes an id once as a number, once as a text. */
const readPlace = readRecord({ category_id: readText, locale: readData })
const readCategory = readRecord({ category_name: readText })
const readQuestion = readRecord({ question: readText, answer: readText })

const readName = (entry: unknown) => readCategory(entry)?.category_name?.trim()

/** A question without an answer helps nobody. */
function readWords(entry: unknown) {
  const { question, answer } = readQuestion(entry) ?? {}
  return question && answer ? { question, answer } : undefined
}

/** The questions that hold the text, by category. What the bank has left incomplete isn't shown. */
export function faqRows(categories: unknown, questions: unknown, language: string, search: string): FaqRow[] {
  const readAll = <Words>(records: unknown, read: (entry: unknown) => Words | undefined) =>
    parseArray(records).flatMap((record, index) => {
      const { category_id, locale = null } = readPlace(record) ?? {}
      const words = findInLanguage({ locale }, read, language)
      return category_id && words ? { category_id, index, words } : []
    })
  const wanted = search.toLowerCase()
  const found = readAll(questions, readWords).filter(({ words }) => words.question.toLowerCase().includes(wanted))

  const rows = readAll(categories, readName).flatMap(({ category_id, index: place, words: name }) =>
    found
      .filter((one) => one.category_id === category_id)
      .map(({ index, words }) => ({ id: `${place}.${index}`, heading: name, ...words })),
  )
  return rows.map((row, index) => (row.heading === rows[index - 1]?.heading ? { ...row, heading: undefined } : row))
}
