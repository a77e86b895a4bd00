import { expect, test, vi } from 'vitest'
import { createForm } from '@/forms/open/createForm'
import { mapFields } from '@/forms/page/mapFields'
import { field, openForm, pageOf } from '@/forms/open/samples.testing'
import { chooseFilter, clearFilter, confirmFilter, firstFilter } from './filter'
import type { DayRange } from './filter'
import { readReportLayout } from './layout'
import type { ReportLayout } from './layout'
import { listRequest } from './listRequest'
import { category, layoutOf } from './samples.testing'

const durations = category(1, [
  'Last30Transaction',
  'LastWeek',
  'ThisMonth',
  'LastMonth',
  'Last3Months',
  'Last6Months',
  'Yesterday',
  'CustomDate',
])
const statuses = category('2', [0, '1', '2', 4, '', 9], { isMultiSelect: true })
const services = category(3, ['P2P', 'TOP_UP', 17], { isMultiSelect: true })
const all = { category: [durations, statuses, services] }

/** Presses the options with these values, one after the other. */
function press(layout: ReportLayout, values: readonly string[], range?: DayRange, opener = {}) {
  return values.reduce(
    (filter, value) => {
      const group = layout.categories.find(({ options }) => options.some((option) => option.value === value))!
      const option = group.options.find((one) => one.value === value)!
      return chooseFilter(filter, group, option, value === 'CustomDate' ? range : undefined)
    },
    firstFilter(layout, opener),
  )
}

const request = (layout: ReportLayout, filter = firstFilter(layout), type = '2') =>
  listRequest({ layout, type, filter, user: 'me', today: '2024-05-15' })

const week = { FromDate: '2024-05-08 00:00:00.000', ToDate: '2024-05-15 23:59:59.000' }
const days = (from: string, to: string) => ({ FromDate: `${from} 00:00:00.000`, ToDate: `${to} 23:59:59.000` })

test.each<[string, readonly object[], unknown]>([
  ['there are no services to select', [durations], 17],
  ['the group of services is hidden', [category(3, [17], { isVisible: false })], 17],
  ['this user cannot select services', [category(3, [], { options: [{ value: 17 }, { value: 'P2P' }] })], 17],
  ['only other services can be selected', [category(3, ['P2P'])], 17],
  ['the user has deselected it', [services], ''],
])('a list that was opened for a service requests its payments: %s', (_what, groups, serviceID) => {
  const layout = layoutOf({ category: groups })
  const filter = confirmFilter(firstFilter(layout), layout)
  expect(listRequest({ layout, type: '2', filter, user: 'me', service: 17, today: '' })).toMatchObject({ serviceID })
})

test.each<[string, readonly string[], object]>([
  ['nothing', [], { Limit: '30' }],
  ['the last week', ['LastWeek'], week],
  ['this month', ['ThisMonth'], days('2024-05-01', '2024-05-15')],
  ['the last month', ['LastMonth'], days('2024-04-01', '2024-04-30')],
  ['three months', ['Last3Months'], days('2024-02-01', '2024-04-30')],
  ['six months', ['Last6Months'], days('2023-11-01', '2024-04-30')],
  ['an unknown period', ['Yesterday'], days('2024-05-15', '2024-05-15')],
  ['the last week, then deselected', ['LastWeek', 'LastWeek'], { Limit: '30' }],
  ['a status and a number of rows', ['2'], { Limit: '30', TransactionStatus: 'Failed' }],
  ['only a status', ['2', 'Last30Transaction'], { Limit: '', TransactionStatus: 'Failed' }],
  ['two statuses, of which the last one counts', ['1', '0'], { Limit: '30', TransactionStatus: 'Pending' }],
  ['all statuses', [''], { Limit: '30' }],
  ['an unknown status', ['9'], { Limit: '30' }],
  ['two services, of which the last one counts', ['P2P', 'TOP_UP'], { Limit: '30', serviceID: 'TOP_UP' }],
  ['a service whose id is a number', ['17'], { Limit: '30', serviceID: 17 }],
])('the request of a list with the selection: %s', (_what, selected, expected) => {
  const empty = { userIdentifier: 'me', Limit: '', serviceID: '', TransactionStatus: '', FromDate: '', ToDate: '' }
  const layout = layoutOf(all)
  expect(request(layout, press(layout, selected))).toEqual({ ...empty, ...expected })
})

test('an option without a value in the group of periods requests the payments of all days', () => {
  const layout = layoutOf({ category: [category(1, ['Last30Transaction', ''])] })
  expect(request(layout, press(layout, ['']))).toMatchObject({ Limit: '', FromDate: '', ToDate: '' })
})

test('of several chosen periods the last one counts, also if it is the option without a value', () => {
  const layout = layoutOf({ category: [category(1, ['LastWeek', ''], { isMultiSelect: true })] })
  expect(request(layout, press(layout, ['LastWeek', '']))).toMatchObject({ FromDate: '', ToDate: '' })
})

test('the request has the days that the user has entered', () => {
  const layout = layoutOf(all)
  const filter = press(layout, ['CustomDate'], { from: '2024-03-03', to: '2024-03-04' })
  expect(request(layout, filter)).toMatchObject({ Limit: '', ...days('2024-03-03', '2024-03-04') })
})

test('in a group for several options, a number of rows and a period count together', () => {
  const layout = layoutOf({ category: [category(1, [10, 50, 'LastWeek'], { isMultiSelect: true })] })
  expect([...firstFilter(layout).chosen].map(({ value }) => value)).toEqual(['50'])
  expect(request(layout, press(layout, ['LastWeek', '10']))).toMatchObject({ Limit: '50', ...week })
})

test.each([
  ['no filter', undefined],
  ['no groups', {}],
  ['groups without options', { category: [null, { categoryType: 1 }, { options: 'none' }] }],
])('a page with %s requests the last 30 rows', (_what, filter) => {
  expect(request(layoutOf(filter))).toMatchObject({ Limit: '30', serviceID: '', FromDate: '' })
})

test('the days and the service that another screen has requested are selected, and stay so', () => {
  const opener = { serviceID: 'P2P', FromDate: '2024-04-02 00:00:00.000', ToDate: '2024-04-03 23:59:59.000' }
  const layout = layoutOf(all)
  const filter = firstFilter(layout, opener)
  expect([...filter.chosen].map(({ value }) => value)).toEqual(['CustomDate', 'P2P'])
  expect(request(layout, filter)).toMatchObject({ Limit: '', ...opener })
})

test('a list that was opened for some days keeps them if the user can select no others', () => {
  const opener = { FromDate: '2024-04-02 00:00:00.000', ToDate: '2024-04-03 23:59:59.000' }
  const requestWith = (...groups: readonly object[]) => {
    const layout = layoutOf({ category: [...groups, statuses] })
    return request(layout, confirmFilter(press(layout, ['2'], undefined, opener), layout))
  }
  const hidden = category(1, ['CustomDate'], { isVisible: false })
  expect([requestWith(), requestWith(hidden)]).toMatchObject([opener, opener])
  expect(requestWith(category(1, ['LastWeek']))).toMatchObject({ FromDate: '', ToDate: '' })
})

test.each([
  [{}, ['Last30Transaction']],
  [{ Limit: 30 }, ['Last30Transaction']],
  [{ Limit: 5 }, []],
])('a list with the first request %j has no other number of rows selected', (opener, chosen) => {
  expect([...firstFilter(layoutOf(all), opener).chosen].map(({ value }) => value)).toEqual(chosen)
})

test('a hidden group counts until the user confirms the filter', () => {
  const layout = layoutOf({ category: [category(1, [10], { isVisible: false }), statuses] })
  const filter = press(layout, ['2'])
  expect(request(layout, filter)).toMatchObject({ Limit: '10', TransactionStatus: 'Failed' })
  expect(request(layout, confirmFilter(filter, layout))).toMatchObject({ Limit: '', TransactionStatus: 'Failed' })
})

test('a customer cannot select an option for agents, but its label is still there for the rows', () => {
  const options = [{ value: 'CASH_IN', label: 'Cash in', enabled: true, userType: [2] }]
  const report_configuration = {
    field_configuration: {},
    filter: { category: [{ categoryType: 3, options }] },
  }
  const ofUser = (type: string) => readReportLayout({ report_configuration }, type)!.categories[0]!.options
  const option = { value: 'CASH_IN', id: 'CASH_IN', label: 'Cash in', image: '' }
  expect([...ofUser('1'), ...ofUser('2')]).toEqual([
    { ...option, enabled: false },
    { ...option, enabled: true },
  ])
})

test('lists of notifications and of payment requests have their own kinds of request', () => {
  const layout = layoutOf(all)
  const filter = press(layout, ['LastWeek', '2'])
  expect(request(layout, filter, '1')).toEqual({ userIdentifier: 'me', Limit: '', ...week, deviceId: 'own' })
  const tab = { name: 'Mine', defaultValue: 'SELF', url: '', page_id: '' }
  const requestOf = { userIdentifier: 'me', status: '1', Limit: '', ...week }
  expect(request(layout, filter, '9')).toEqual(requestOf)
  expect(listRequest({ layout, type: '9', filter, tab, user: 'me', today: '2024-05-15' })).toEqual({
    ...requestOf,
    actionOwner: 'SELF',
  })
})

const custom = (...fields: readonly object[]) => layoutOf({ customFilter: true, customFields: [{ row: fields }] })
const card = { value: 'C1', name: 'Blue card' }

test.each<[string, object, object]>([
  ['a text', field('text', 'card', { defaultValue: 'C1' }), { card: 'C1' }],
  ['an empty text', field('text', 'Limit'), { Limit: '30' }],
  [
    'a number with a prefix',
    field('text', 'mobile', { prefixConfig: { enabled: true, bindInRequest: true, key: '09' }, defaultValue: '25' }),
    { mobile: '0925' },
  ],
  [
    'a choice',
    field('select', 'card', { defaultValue: 'C1', options: [card] }),
    { card: 'C1', operatorValue: 'Blue card' },
  ],
  [
    'a month',
    field('datepicker', 'statementDate', { type: 'monthYear', defaultValue: '02/2024' }),
    { statementDate: '2024-02-29 00:00:00.000' },
  ],
  [
    'a day',
    field('datepicker', 'FromDate', { format: 'DD/MM/YYYY', defaultValue: '03/04/2024' }),
    { FromDate: '2024-04-03 00:00:00.000' },
  ],
  ['a hidden first day', field('hidden', 'fromdate'), { fromdate: '2024-05-15 00:00:00.000' }],
  ['a hidden last day', field('hidden', 'ToDate'), { ToDate: '2024-05-15 23:59:59.000' }],
  ['a hidden service', field('hidden', 'serviceID', { defaultValue: 'P2P' }), { serviceID: 'P2P' }],
])("%s in the page's own filter fields is sent", (_what, one, expected) => {
  expect(request(custom(one))).toMatchObject(expected)
})

test("the name of a choice is sent in the user's language", () => {
  const layout = custom(field('select', 'card'))
  const filter = firstFilter(layout)
  const chosen = { updatedValue: 'C1', selectedValue: { value: 'C1', name: { locale: { en: 'Blue card' } } } }
  const fields = mapFields(filter.fields, () => chosen)
  expect(request(layout, { ...filter, fields })).toMatchObject({ card: 'C1', operatorValue: 'Blue card' })
})

test("an empty required field prevents the request, and clearing the filter keeps the bank's hidden values", () => {
  const layout = custom(
    field('text', 'card', { defaultValue: 'C1', required: true }),
    field('hidden', 'serviceID', { defaultValue: 'P2P' }),
    field('text', 'product', { type: 'hidden', defaultValue: 'DATA' }),
  )
  const filter = firstFilter(layout)
  expect(request(layout, filter)).toMatchObject({ card: 'C1', serviceID: 'P2P' })
  const cleared = clearFilter(layout)
  expect(request(layout, cleared)).toBeUndefined()
  expect(cleared.fields[0]!.row.map(({ options }) => options.updatedValue)).toEqual(['', 'P2P', 'DATA'])
})

test("a required field that the user can't see doesn't prevent the request", () => {
  const card = field('text', 'card', { required: true })
  const unseen = layoutOf({ customFilter: false, customFields: [{ row: [card] }] })
  const hidden = custom(field('text', 'card', { required: true, type: 'hidden' }), field('text', 'note'))
  expect([unseen, hidden].map((layout) => request(layout))).toMatchObject([{ Limit: '30' }, { Limit: '30' }])
})

test('a list that was still loading at the submit loads again in the next panel', () => {
  const { form } = openForm([field('select', 'branch', { externalURL: { URL: 'branches' } })])
  const layout = layoutOf({})
  const { fields } = confirmFilter({ ...firstFilter(layout), fields: form.rows }, layout)
  const callAPI = vi.fn<() => Promise<undefined>>(async () => undefined)
  createForm({ ...pageOf([]), page_field_configuration: fields }, { callAPI }).open()
  expect(callAPI).toHaveBeenCalledOnce()
})
