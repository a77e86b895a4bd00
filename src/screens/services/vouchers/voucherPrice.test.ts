import { expect, test } from 'vitest'
import { strings } from '@/localisation/strings'
import { categoriesOf, categoryPath, levelBelow, productsOf } from './levels'
import { televisionPrice, voucherPrice } from './voucherPrice'

const line = (unit: string | undefined, value: unknown) => ({ 'Transaction Unit': unit, 'Unit Amount': value })
const priced = (ProductAmount: string, ProductAmountWithFee: string) => ({ ProductAmount, ProductAmountWithFee })

test.each([
  ['a voucher and its fee', [line('EMONEY', 100), line('FEES', 5), line('POINTS', 7)], priced('100.00', '105.00')],
  ['a voucher without a fee', [line('EMONEY', 100), line('FEES', '-')], priced('100.00', '100.00')],
  ['a voucher whose price nobody knows', [line('EMONEY', '-'), line('FEES', 5)], undefined],
  ['several lines of each', [line('EMONEY', '0.10'), line('EMONEY', '0.20')], priced('0.30', '0.30')],
  ['a fee alone', [line('FEES', '5')], priced('0.00', '5.00')],
  ['less than the smallest coin', [line('EMONEY', '0.001')], undefined],
  ['other units', [line(undefined, 5), line('POINTS', 5), null], undefined],
  ['no lines', 'none', undefined],
])('the price from %s', (_, lines, expected) => {
  expect(voucherPrice({ data: { 'Summary of Transaction Details': lines } })).toEqual(expected)
})

test("television costs the product's amount", () => {
  expect([{ ProductAmount: '3500' }, { ProductAmount: '0' }, {}].map(televisionPrice)).toEqual([
    { ProductAmount: '3500.00' },
    undefined,
    undefined,
  ])
})

test('the cheapest product comes first, with any number of decimals', () => {
  const amounts = ['10000.00', '1000.00', '500.50', '20']
  const products = productsOf({ data: { ProductGroup: amounts.map((ProductAmount) => ({ ProductAmount })) } })
  expect(products.map(({ ProductAmount }) => ProductAmount)).toEqual(amounts.toReversed())
  expect(productsOf({ data: { ProductGroup: { Name: 'One' } } })).toHaveLength(1)
  expect(productsOf({ data: {} })).toEqual([])
})

const path = 'cms/v1/default_evouchercategorymasters_getCategory'

test.each([
  [{}, `${path}?parentId=0&page=0&perpage=50`],
  [{ externalId: ' TV_SUBSCRIPTION ' }, `${path}?parentId=0&serviceType=2`],
  [{ page_id: 'cms/v1/own', parentId: '7' }, 'cms/v1/own?parentId=7&page=0&perpage=50'],
])('the level opened with %j loads %s', (level, expected) => {
  expect(categoryPath(level)).toBe(expected)
})

test('the ids of a company are sent back to the bank unchanged', () => {
  expect(categoriesOf({ data: [{ externalId: 5, serviceId: 17 }] })).toMatchObject([{ externalId: 5, serviceId: 17 }])
})

test('products keep the service and the pictures of the level above them', () => {
  const company = { id: '11', externalId: 'C', categoryName: 'Star', serviceId: 'OWN', logoIcon: 'star' }
  const below = levelBelow({ stepIndex: 1, categoryName: 'Games', serviceId: 'ALL', page_id: 'cms/v1/own' }, company)
  expect(below).toMatchObject({
    stepIndex: 2,
    parentId: '11',
    categoryName: 'Star',
    serviceId: 'OWN',
    logoIcon: 'star',
  })
  expect(below.page_id).toBeUndefined()
  const coins = { id: '111', externalId: 'COINS', categoryName: 'Coins', serviceId: 'OTHER', logoIcon: 'coin' }
  expect(levelBelow(below, coins)).toMatchObject({
    stepIndex: 3,
    productId: 'COINS',
    parentCategoryName: 'Star',
    categoryName: 'Coins',
    serviceId: 'OWN',
    logoIcon: 'star',
  })
})

test('packages are recognised in every language, and the pressed category decides which products are loaded', () => {
  const names = [
    { locale: { en: 'Package', mm: 'အစီအစဉ်' } },
    'cms.package',
    'Package',
    'package',
    { locale: { en: 'Device' } },
  ]
  strings.use('mm', { en: { 'cms.package': 'Package' }, mm: { 'cms.package': 'ပက်ကေ့ချ်' } })
  const categories = categoriesOf({ data: names.map((categoryName) => ({ categoryName, externalId: 'TV' })) })
  strings.use('en', {})
  expect(categories.map(({ categoryName }) => categoryName)).toEqual([
    'အစီအစဉ်',
    'ပက်ကေ့ချ်',
    'Package',
    'package',
    'Device',
  ])
  const below = categories.map((one) => levelBelow({ stepIndex: 2 }, one))
  expect(below.map(({ isPackage }) => isPackage)).toEqual([true, true, true, false, false])
  expect(below[0]).toMatchObject({ stepIndex: 3, productId: 'TV' })
})
