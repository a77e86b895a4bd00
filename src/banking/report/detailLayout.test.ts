import { expect, test } from 'vitest'
import { field, pageOf } from '@/forms/open/samples.testing'
import { bindDetail, titleIn } from './detailLayout'

const legs = [
  { unit: 'FEES', amount: 20 },
  { unit: 'EMONEY', amount: 1500 },
]
const context = { amount: 5, legs, none: [], loadResponse: { data: { code: 'TOP_UP', other: 'Shop' } } }

const compare = (listKey: string, value: string) => ({ compareWith: { enabled: true, key: 'unit', value, listKey } })

test.each([
  ['the value itself', { responseBindFrom: 'amount' }, '5'],
  ['the matching entry of a list', { responseBindFrom: 'amount', ...compare('legs', 'EMONEY') }, '1500'],
  [
    'its default, if no entry of the list matches',
    { responseBindFrom: 'amount', defaultValue: 'x', ...compare('legs', 'POINTS') },
    'x',
  ],
  ['the value itself, if the list is empty', { responseBindFrom: 'amount', ...compare('none', 'EMONEY') }, '5'],
  ['the user', { responseBindFrom: 'userIdentifier' }, '0925'],
])('a field shows %s', (_what, options, value) => {
  const rows = pageOf([field('text', 'one', options)]).page_field_configuration
  expect(bindDetail(rows, context, '0925')[0]?.row[0]?.options.updatedValue).toBe(value)
})

const path = 'loadResponse.data.code'
const condition = { listOfExternalIds: ['top_up'], bindBasedOn: 'loadResponse.data.other' }

test.each([
  [{ bindBasedOn: path }, 'TOP_UP', { codeLabel: 'TOP_UP' }],
  [{ bindBasedOn: path, bindBasedOnCondition: condition }, 'Shop', { otherLabel: 'Shop' }],
  [{ bindBasedOn: path, bindBasedOnCondition: { ...condition, enabled: false } }, 'TOP_UP', { codeLabel: 'TOP_UP' }],
  [{ bindBasedOn: 'loadResponse.data.none' }, '-', { noneLabel: '-' }],
  [undefined, '-', {}],
])('the title by %j is "%s"', (config, title, added) => {
  const { data } = context.loadResponse
  expect(titleIn(context, config)).toEqual({
    title,
    context: { ...context, loadResponse: { data: { ...data, ...added } } },
  })
})
