import { expect, it } from 'vitest'
import type { ServiceItem } from '@/core/records/services'
import { shownCategories } from './catalogue'

const login = { getUserAccountData: { data: { UserAccount: [{ KycLevel: 'B' }] } } }
const allowedUserKey = 'getUserAccountData.data.UserAccount[0].KycLevel'

it.each<[ServiceItem, boolean]>([
  [{ enabled: true }, true],
  [{ enabled: false, visibility: true }, true],
  [{ enabled: 'true' }, false],
  [{}, false],
  [{ allowedUserKey, allowedUserValue: 'A,B', enabled: false }, true],
  [{ allowedUserKey, allowedUserValue: 'A, B', enabled: true }, false],
  [{ allowedUserKey, allowedUserValue: 'b', enabled: true }, false],
  [{ allowedUserKey: 'getUserAccountData.nothing', allowedUserValue: 'A,,B', enabled: true }, false],
  [{ allowedUserKey, allowedUserValue: ' ', enabled: true }, true],
])('%j is visible: %s', (item, isShown) => {
  expect(shownCategories([{ enabled: true, dataList: [item] }], login)[0]?.items).toEqual(isShown ? [item] : [])
})

it('shows the first category only if it is on, and the others unless they are off or empty', () => {
  const dataList = [{ enabled: true }]
  const categories = [
    { title: 'no switch', dataList },
    { title: 'no switch either', dataList },
    { title: 'off', enabled: false, dataList },
    { title: 'empty', enabled: true },
  ]
  const titles = (shown: ReturnType<typeof shownCategories>) => shown.map(({ title }) => title)
  expect(titles(shownCategories(categories, login))).toEqual(['no switch either'])
  expect(titles(shownCategories([{ title: 'on', enabled: 1 }, ...categories], login))).toEqual([
    'on',
    'no switch',
    'no switch either',
  ])
})
