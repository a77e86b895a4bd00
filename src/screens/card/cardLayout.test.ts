import { expect, test } from 'vitest'
import { cardBalance, cardText, cardView, readCardLayout, servicePages, serviceParams } from './cardLayout'

const add = { action: { add: { enabled: true } } }

test.each([
  [{ LinkCard: 1 }, add, 'card'],
  [{ LinkCard: null }, add, 'card'],
  [{ CardNumber: '9500' }, {}, 'card'],
  [{ LinkCard: 0 }, add, 'pairing'],
  [{ LinkCard: '0' }, add, 'pairing'],
  [{ LinkCard: '' }, add, 'pairing'],
  [{ LinkCard: 0 }, {}, 'none'],
  [undefined, add, 'none'],
])('for the card %j and the layout %j the page shows: %s', (card, layout, view) => {
  expect(cardView(readCardLayout(layout), card)).toBe(view)
})

test.each([
  [4111, '4111'],
  [true, 'true'],
  [{ locale: { en: 'Gold' } }, 'Gold'],
  [null, ''],
])('the card shows the value %j as "%s"', (kind, shownText) => {
  expect(cardText({ kind }, 'kind')).toBe(shownText)
})

const services = (count: number) => Array.from({ length: count }, () => ({ enabled: true }))

test.each([
  [{ dataList: services(8) }, [8]],
  [{ dataList: services(16), isMoreDetails: { visibility: true } }, [8, 8, 1]],
  [{ dataList: [{ enabled: false, visibility: 0 }, { visibility: 'false' }], isMoreDetails: { enabled: true } }, [1]],
  [{}, []],
])('the services %j are split into pages of %j', (tavcardService, counts) => {
  expect(servicePages(readCardLayout({ tavcardService })).map(({ length }) => length)).toEqual(counts)
})

test.each([
  [{ screen_name: ' ', page_id: 'BBR02' }, undefined],
  [{ screen_name: 'SearchScreen' }, { serviceCategoriesData: [{ title: 'All' }] }],
  [
    { screen_name: 'PassbookScreen', page_id: 'BBR02' },
    { page_id: 'BBR02', componentType: '6' },
  ],
  [
    { screen_name: 'PassbookScreen', page_id: 'X76U2' },
    { page_id: 'X76U2', componentType: '10' },
  ],
  [
    { screen_name: 'PassbookScreen', page_id: 'XLMQN' },
    { page_id: 'XLMQN', componentType: '' },
  ],
  [{ screen_name: 'FAQsScreen' }, { page_id: '' }],
])('the service %j opens its screen with %j', (item, params) => {
  expect(serviceParams(item, { serviceCategory: [{ title: 'All' }] })).toEqual(params)
})

test.each([
  [{ VendorResponse: [{ VendorBalance: 35000 }] }, '35,000.00'],
  [{ VendorResponse: [{ VendorBalance: 'Ks 1,250.5' }] }, '1,250.50'],
  [{ VendorResponse: [{ VendorBalance: 0 }] }, '0.00'],
  [{ VendorResponse: [{ VendorBalance: 'N/A' }] }, undefined],
  [{ VendorResponse: [] }, undefined],
  [undefined, undefined],
])('the balance in the answer %j is %s', (data, balance) => {
  expect(cardBalance(data)).toBe(balance)
})
