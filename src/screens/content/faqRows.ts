import { parseArray } from '@/core/values/objects'
import { readData, readRecord, readText } from '@/core/values/readers'
import { findInLanguage } from '@/localisation/localised'

export type FaqRow = Readonly<{
  /** Stays the same during a search. */
  id: string
  /** The name of the category, above the first of its questions. */
  heading?: string
  question: string
  /** HTML. */
  answer: string
}>

/** The bank may send an id as a number in one list and as a text in the other. */
const readRecordBase = readRecord({ category_id: readText, locale: readData })
const readCategory = readRecord({ category_name: readText })
const readQuestion = readRecord({ question: readText, answer: readText })

const readName = (entry: unknown) => readCategory(entry)?.category_name?.trim()

/** A question without an answer is left out. */
function readTexts(entry: unknown) {
  const { question, answer } = readQuestion(entry) ?? {}
  return question && answer ? { question, answer } : undefined
}

/** The questions that contain the search text, by category. Incomplete ones are left out. */
export function faqRows(categories: unknown, questions: unknown, language: string, search: string): FaqRow[] {
  const readAll = <Texts>(records: unknown, read: (entry: unknown) => Texts | undefined) =>
    parseArray(records).flatMap((record, index) => {
      const { category_id, locale = null } = readRecordBase(record) ?? {}
      const texts = findInLanguage({ locale }, read, language)
      return category_id && texts ? { category_id, index, texts } : []
    })
  const wanted = search.toLowerCase()
  const found = readAll(questions, readTexts).filter(({ texts }) => texts.question.toLowerCase().includes(wanted))

  const rows = readAll(categories, readName).flatMap(({ category_id, index: categoryIndex, texts: name }) =>
    found
      .filter((one) => one.category_id === category_id)
      .map(({ index, texts }) => ({ id: `${categoryIndex}.${index}`, heading: name, ...texts })),
  )
  return rows.map((row, index) => (row.heading === rows[index - 1]?.heading ? { ...row, heading: undefined } : row))
}
