import { isEmpty } from '@/core/values/validators'
import { BuildOptions } from '@/platform/app/build'

/**
 * Kinds of answers that the phone may store. A path belongs to each category whose name it contains. `key` is the
 * bank's id of the category, with which it announces that the stored answers are out of date.
 */
const CacheCategories = [
  { category: 'languagedata', key: '7c4830d2-2d79-4229-b88b-24f3e5d38342' },
  { category: 'languages', key: '182FB44C-5934-4725-A5CB-C60AF0257020' },
  { category: 'pages', key: '2a38e1e7-b320-441f-9cd3-048cd1acd856' },
  { category: 'billPaymentAggregator', key: '06ed20fd-bbf5-4f6c-9029-66bca8cc8a1a' },
  { category: 'evouchercategorymasters', key: 'd1b6d23c-617c-4532-8273-bd5129d522b5' },
  { category: 'layout', key: 'e12d70eb-5754-4726-b294-003f185a4d99' },
  { category: 'sitesetting', key: '438eb1be-9f7b-40a3-8d0a-4cc6f8182951' },
  { category: 'onBoardingFieldDetails', key: 'd02b01ea-819d-4c1a-9052-66dd51a48fcf' },
  { category: 'reportLayout', key: '6d0740f7-4ec7-4bbe-b262-31e79134ffa7' },
  { category: 'adsBanner', key: 'c9c00e09-f834-4785-a51c-d9062904c08b' },
  { category: 'landingpages', key: '2b543bd2-c7b2-4d90-b1ee-60c4c88e4b64' },
  { category: 'faqquestion', key: '89409026-50cb-4a36-a115-8d51628ba322' },
  { category: 'faqcategory', key: '9dd4b5c2-ef58-45d1-8610-8aec3ee7b5c7' },
  { category: 'bankMaster', key: '7d91ed65-bf7e-4cda-a1ab-b999bc8dd645' },
  { category: 'theme', key: 'cd630921-558e-4cd1-8c49-6165f3885b10' },
] as const

type Category = (typeof CacheCategories)[number]['category']

export const isCacheable = (path: string) =>
  BuildOptions.withCache && CacheCategories.some(({ category }) => path.includes(category))

/** Whether the key is that of a category. Its value is the version of the bank's answers. */
export const isCategoryKey = (name: string) => CacheCategories.some(({ key }) => key === name)

const categoriesOf = (keys: readonly string[]): Category[] =>
  CacheCategories.filter(({ key }) => keys.includes(key)).map(({ category }) => category)

/**
 * Compares the configuration values that the bank announces with the current ones. Returns those to store, and the
 * categories of stored answers that are out of date. A pushed value always counts. Of the values that the bank lists at
 * each connection, only those that differ do.
 */
export function compareChanges(
  changes: Readonly<Record<string, unknown>>,
  kind: 'push' | 'connect',
  current: (key: string) => unknown,
) {
  const isFirst = (key: string) => kind === 'connect' && isEmpty(current(key))
  const isNew = ([key, value]: [string, unknown]) =>
    !isEmpty(key) && !isEmpty(value) && (kind === 'push' || value !== current(key))
  const newValues = Object.entries(changes).filter((change) => isFirst(change[0]) || isNew(change))
  return {
    stored: Object.fromEntries(newValues),
    outdated: categoriesOf(newValues.map(([key]) => key).filter((key) => !isFirst(key))),
  }
}
