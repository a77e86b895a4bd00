import { parseArray } from '@/core/values/objects'
import { readData, readRecord, readText } from '@/core/values/readers'
import { inLanguage } from '@/localisation/localised'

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
const readCategory = readRecord({ category_id: readText, locale: readData })
const readName = readRecord({ category_name: readText })
const readQuestion = readRecord({ question: readText, answer: readText })

/** The questions that hold the text, by category. What the bank has left incomplete isn't shown. */
export function faqRows(categories: unknown, questions: unknown, language: string, search: string): FaqRow[] {
  const entryOf = (record: unknown) => {
    const { category_id, locale = null } = readCategory(record) ?? {}
    return { category_id, entry: inLanguage({ locale }, language) }
  }
  const asked = parseArray(questions).map((record, index) => {
    const { category_id, entry } = entryOf(record)
    return { category_id, index, ...readQuestion(entry) }
  })
  const wanted = search.toLowerCase()

  const rows: FaqRow[] = []
  let last: string | undefined
  parseArray(categories).forEach((record, place) => {
    const { category_id, entry } = entryOf(record)
    const name = readName(entry)?.category_name?.trim()
    if (!name || !category_id) return
    for (const { index, question, answer = '', ...one } of asked) {
      if (one.category_id !== category_id || !question?.toLowerCase().includes(wanted)) continue
      rows.push({ id: `${place}.${index}`, heading: name === last ? undefined : name, question, answer })
      last = name
    }
  })
  return rows
}
