import { expect, test } from 'vitest'
import type { ReadField } from '@/forms/page/types'
import { kindOf } from './kinds'
import { recordRequest } from './recordRequest'
import { readScheduleRecord, scheduleLines, scheduleValues } from './schedule'
import { successText } from './successText'

const answer = (errCode?: string, message = '') => ({ statusCode: 200, responseCode: 0, errCode, message, data: {} })

test.each([
  ['UPKBS', answer('1'), false, 'Bank Account Updated Successfully'],
  ['UPKBS', answer(), true, 'Bank Account Deleted Successfully'],
  ['UPBEJ', answer(), true, 'Beneficiary Has Been Deleted Successfully'],
  ['Z087H', answer('1', 'Saved'), false, 'Success'],
  ['Z087H', answer('no such code', 'Saved'), false, 'Saved'],
  ['Z087H', answer(undefined, 'Saved'), false, 'Saved'],
  ['Z087H', answer(), false, ''],
])('the page %s with the answer %j (deleted: %s) shows "%s"', (page_id, given, isDelete, words) => {
  expect(successText(page_id, given, isDelete)).toBe(words)
})

const text = (name: string, updatedValue: unknown): ReadField => ({
  input_type: 'text',
  options: { name, updatedValue },
})
const sender = { page_id: 'any', bankType: 0, userIdentifier: '0925' }

test.each([
  ['a new account', { ...sender, page_id: 'LBN15' }, { customerAccountNumber: '7', bankKey: '7' }],
  ['a new meter', { ...sender, page_id: 'R7HD2' }, { customerAccountNumber: '7', meterKey: undefined }],
  ['an account of a bank', { ...sender, extraParam: 'Gold' }, { customerAccountNumber: '7', bankName: 'Gold' }],
  ['a beneficiary', { ...sender, extraParam: 'Gold', bankType: 1 }, { customerAccountNumber: '7' }],
  [
    'a schedule',
    { ...sender, schedule: { scheduleId: 'S1', transactionId: '' } },
    { customerAccountNumber: '7', scheduleId: 'S1' },
  ],
])("%s is sent with the bank's ids for it", (_what, from, expected) => {
  const fields = [text('customerAccountNumber', '7'), text('userIdentifier', 'X')]
  expect(recordRequest(fields, from)).toEqual({ ...expected, userIdentifier: '0925' })
})

test.each([
  ['chosen in a visible field', {}, 'Silver'],
  ['in a field that depends on another one, and is not visible', { isVisible: false }, 'Gold'],
  ['in a hidden field', { input_type: 'hidden' as const }, 'Gold'],
])("a bank's name %s replaces that of the list only if the user sees it", (_what, place, bankName) => {
  const field = { ...text('bankName', 'Silver'), ...place }
  expect(recordRequest([field], { ...sender, extraParam: 'Gold' })).toMatchObject({ bankName })
})

const record = {
  scheduleId: 'S1',
  name: 'Rent',
  scheduleTransaction: { occurrenceType: '2', times: 9, periods: 'AM', startDate: '2026-01-05', endDate: '' },
  trnDetails: { type: 'P2P_TRANSFER', mobile: '0925', gift: true, shop: { locale: { en: 'Corner shop' } } },
  transactionObject: {
    details: [
      { label: { locale: { en: 'To' } }, value: 'mobile' },
      { label: 'Note', value: 'remarks' },
      { label: 'Gift', value: 'gift' },
      { label: 'Shop', value: 'shop' },
    ],
  },
}

test.each([
  [0, { name: 'Rent' }, { name: 'Rent', scheduleId: 'S1' }],
  [0, { name: 'Rent', scheduleId: '' }, { name: 'Rent', scheduleId: 'S1' }],
  [0, { name: 'Rent', scheduleId: 'S2' }, { name: 'Rent', scheduleId: 'S2' }],
  [0, {}, undefined],
  // The bank's answer for a schedule that doesn't exist.
  [1, { VendorResponse: {} }, undefined],
])('an answer with the code %i and %j holds the schedule %j', (responseCode, data, schedule) => {
  expect(readScheduleRecord({ statusCode: 200, errCode: '1107', responseCode, message: '', data }, 'S1')).toEqual(
    schedule,
  )
})

test('the values of a schedule are calculated, unless the record has them itself', () => {
  const shown = { startDate: '05 Jan 2026', endDate: '', service: 'P2P_TRANSFER', occurrence: 'Weekly @ 9 AM' }
  expect(scheduleValues(record)).toEqual({ ...shown, ...record })
  expect(scheduleValues({ ...record, occurrence: 'Mondays' })).toMatchObject({ occurrence: 'Mondays' })
  expect(scheduleValues({ trnDetails: record.trnDetails })).toMatchObject({ service: 'P2P_TRANSFER', occurrence: '' })
  expect(scheduleLines(record)).toEqual([
    { label: 'To', value: 'mobile', display: '0925', sent: '0925' },
    { label: 'Note', value: 'remarks', display: '-' },
    { label: 'Gift', value: 'gift', display: 'true', sent: true },
    { label: 'Shop', value: 'shop', display: 'Corner shop', sent: record.trnDetails.shop },
  ])
})

test('each kind of record is changed on its own page, and only schedules on that for schedules', () => {
  const pages = [-1, 0, 1, 2, 9].map((type) => kindOf(type, false).editPage)
  expect(pages).toEqual(['UPBEJ', 'UPKBS', 'UPBEJ', 'Z0873', 'UPBEJ'])
  expect(kindOf(0, true).editPage).toBe('Z087H')
})
