import { expect, test } from 'vitest'
import { readUtilities } from '@/forms/options/receiptOptions'
import { downloadChoices, receiptActions } from './receiptActions'

const on = { enabled: true }
const saved = { isSchedule: on, isMarkFavourite: on }
const all = { isPrint: on, isShare: true, isDownload: on, isRepeat: on, isTryAgain: on, ...saved }
const files = ['print', 'share', 'download']

test.each([
  ['a new receipt', { status: 0 }, all, [...files, 'schedule', 'favourite']],
  ['a receipt of a failed payment', { status: 1 }, all, [...files, 'tryAgain']],
  ['a receipt of a pending payment', { status: 2 }, all, files],
  ['a form', { status: 4, isRefundable: true }, all, [...files, 'tryAgain', 'refund']],
  ['a confirmation', { status: 3 }, all, []],
  ['an old payment', { type: 1, status: 1, isRefundable: true }, all, files],
  ['an old payment that was refused', { type: 1, status: 5 }, all, []],
  ['a favourite', { type: 2, status: 1 }, all, ['repeat']],
  ['a page that configures one action', { status: 1 }, { isTryAgain: on, isPrint: { enabled: false } }, ['tryAgain']],
])('%s offers %j', (_what, kind, utilities, offered) => {
  expect(receiptActions(utilities, kind)).toEqual(offered)
})

test.each([
  [{}, undefined, ['image Image']],
  [{ isCSV: on, isPDF: { ...on, default: true } }, [{ label: 'Id', value: 'id' }], ['csv CSV', 'pdf PDF']],
  [{ isCSV: on }, undefined, ['image Image']],
  [{ isPDF: { ...on, custom: 'Document' }, isImage: { enabled: false } }, undefined, ['pdf Document']],
  [{ isImage: { ...on, custom: { locale: { en: 'Photo' } } } }, undefined, ['image Photo']],
])('a receipt can be saved as configured by %j, with the columns %j', (options, exportFileColumn, choices) => {
  const offered = downloadChoices(readUtilities({ isDownload: { enabled: true, options, exportFileColumn } })!)
  expect(offered.map(({ kind, text }) => `${kind} ${text}`)).toEqual(choices)
})
