import { expect, test } from 'vitest'
import { waysToSend } from './moneyWays'

test.each([
  ['consumer', '', ['OUOBX', 'GUH0B']],
  ['partner', '', ['IM8R1', undefined]],
  ['partner', 'AGENT_CATEGORY', ['IM8R1', undefined]],
  ['partner', 'MINIFARLO_SA_CATEGORY', ['1PE3M', 'IM8R1']],
  ['csr', 'CSR_CATEGORY', []],
])('an app for %s and the category "%s" sends money by %j', (flavour, category, pages) =>
  expect(waysToSend(flavour, category).map(({ page_id }) => page_id)).toEqual(pages),
)
