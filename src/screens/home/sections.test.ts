import { expect, it } from 'vitest'
import { readSections } from './sections'

it.each([
  [{ enabled: true, isUsed: '0' }, true],
  [{ enabled: true, isUsed: '2' }, true],
  [{ enabled: true, isUsed: '1' }, false],
  [{ enabled: true, isUsed: 2 }, false],
  [{ enabled: false, isUsed: '0' }, false],
  [null, false],
])('a section with %j is visible: %s', (service, isVisible) => {
  const answer = { statusCode: 200, data: { layout_data: { service } } }
  expect(readSections(answer)).toEqual({
    service: isVisible,
    adsBanner: false,
    recentTransaction: false,
    loadNSendMoney: false,
  })
})
