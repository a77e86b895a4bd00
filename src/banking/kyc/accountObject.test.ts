import { afterEach, expect, test } from 'vitest'
import { AppCache } from '@/store/preferences'
import { createAccountObject } from './accountObject'

const part = (fieldId: string, value: string) => ({
  DataType: 'array',
  name: 'fieldData',
  childParameter: [
    { key: 'fieldId', value: fieldId },
    { key: 'fieldValue', getValueFrom: true, value },
  ],
})
const phone = part('MSISDN', 'PERSONAL_INFORMATION.PHONE')
const values = { PERSONAL_INFORMATION: { PHONE: '0925', NAME: 'Aye' } }
const record = (fieldId: string, fieldValue?: string) => ({ fieldId, fieldValue })

afterEach(() => AppCache.set({ KEY_MASK_REQUEST_PARAM: [] }))

test.each([
  ['nothing', undefined, {}],
  [
    'lists of parts with the same keys',
    { accountDetail: { DataType: 'array', childParameter: [phone, part('NAME', 'PERSONAL_INFORMATION.NAME')] } },
    { accountDetail: [{ fieldData: [record('MSISDN', '0925'), record('NAME', 'Aye')] }] },
  ],
  [
    'a list with a name, which gets a record of its own',
    { phones: { ...phone, name: 'phone' } },
    { phones: { phone: [record('MSISDN', '0925')] } },
  ],
  [
    'a record with children',
    { extra: { key: 'lost', childParameter: [{ key: 'kind', value: 'WALLET' }, { childParameter: [] }] } },
    { extra: { kind: 'WALLET' } },
  ],
  [
    'parts for another flow',
    {
      ofList: { DataType: 'array', useFor: '2', childParameter: [phone] },
      ofRecord: { childParameter: [{ key: 'a', value: 1, useFor: '2' }] },
      both: { childParameter: [{ key: 'a', value: 1, useFor: '1,2' }] },
    },
    { ofList: [], ofRecord: {}, both: { a: 1 } },
  ],
  [
    'children without values',
    { list: { DataType: 'array', childParameter: [{ childParameter: [] }] } },
    { list: [{}] },
  ],
])('a template with %s is filled in', (_what, template, expected) => {
  expect(createAccountObject(template, values, '1')).toEqual(expected)
})

test('the phone number is encrypted if the bank wants that, but an empty one stays empty', () => {
  AppCache.set({ KEY_MASK_REQUEST_PARAM: ['MSISDN'] })
  const template = { number: { key: 'MSISDN', getValueFrom: true, value: 'PERSONAL_INFORMATION.PHONE' } }
  const numberOf = (PHONE: string) =>
    (createAccountObject(template, { PERSONAL_INFORMATION: { PHONE } }) as { number: { MSISDN: string } }).number.MSISDN
  expect(numberOf('0925')).toMatch(/^[\w+/]+=*$/)
  expect(numberOf('0925')).not.toContain('0925')
  expect(numberOf('')).toBe('')
})
