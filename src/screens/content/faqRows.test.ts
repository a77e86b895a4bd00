import { expect, test } from 'vitest'
import { faqRows } from './faqRows'

const category = (category_id: unknown, en?: string, mm?: string) => ({
  category_id,
  locale: { ...(en && { en: { category_name: en } }), ...(mm && { mm: { category_name: mm } }) },
})
const question = (category_id: unknown, en?: string, mm?: string) => ({
  category_id,
  locale: {
    ...(en && { en: { question: en, answer: `<p>${en}</p>` } }),
    ...(mm && { mm: { question: mm, answer: `<p>${mm}</p>` } }),
  },
})

const categories = [category(1, 'Wallet', 'ပိုက်ဆံအိတ်'), category('2', ' Transfers '), category(3, 'Security')]
const questions = [
  question('2', 'How long does it take?'),
  question(1, 'What is a wallet?', 'ပိုက်ဆံအိတ်ဆိုတာ ဘာလဲ။'),
  question(2, 'To somebody without a Wallet?'),
  question('1', 'How do I get cash?'),
  question(9, 'Of no category'),
]
const all = [
  'Wallet: What is a wallet?',
  'How do I get cash?',
  'Transfers: How long does it take?',
  'To somebody without a Wallet?',
]

type Case = [what: string, given: { lists?: [unknown, unknown]; language?: string; search?: string }, shown: string[]]

test.each<Case>([
  ['each question stands under its category, whether the id is a number or a text', {}, all],
  [
    'a search keeps the headings of the questions that it finds',
    { search: 'WALLET' },
    ['Wallet: What is a wallet?', 'Transfers: To somebody without a Wallet?'],
  ],
  ['a search may find nothing', { search: 'loan' }, []],
  [
    "a category or a question that lacks the user's language is shown in English",
    { language: 'mm' },
    ['ပိုက်ဆံအိတ်: ပိုက်ဆံအိတ်ဆိုတာ ဘာလဲ။', 'How do I get cash?', ...all.slice(2)],
  ],
  [
    'only incomplete records are left out',
    {
      lists: [
        [null, { category_id: 1 }, ...categories],
        [question(1), 'none', { category_id: 1, locale: { en: { question: 'Unanswered?' } } }, ...questions],
      ],
    },
    all,
  ],
  [
    'if a translation is blank or incomplete, the English text is shown',
    {
      language: 'mm',
      lists: [
        [{ category_id: 1, locale: { ...categories[0]!.locale, mm: { category_name: ' ' } } }],
        [{ category_id: 1, locale: { ...questions[3]!.locale, mm: { question: 'ငွေသား', answer: '' } } }],
      ],
    },
    ['Wallet: How do I get cash?'],
  ],
  [
    'neighbouring categories of the same name have one heading',
    { lists: [[category(1, 'Help'), category(2, 'Help ')], questions.slice(0, 2)] },
    ['Help: What is a wallet?', 'How long does it take?'],
  ],
  ['without lists there are no rows', { lists: [undefined, undefined] }, []],
])('%s', (_what, { lists = [categories, questions], language = 'en', search = '' }, shown) => {
  const rows = faqRows(...lists, language, search)
  expect(rows.map((row) => (row.heading ? `${row.heading}: ${row.question}` : row.question))).toEqual(shown)
})

test('a question keeps its id during a search', () => {
  const idOf = (search: string) =>
    faqRows(categories, questions, 'en', search).find((row) => row.question.includes('without'))?.id
  expect(idOf('')).toBeDefined()
  expect(idOf('without')).toBe(idOf(''))
})
