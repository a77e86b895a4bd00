import { expect, test } from 'vitest'
import { plainWords } from '@/core/text/markup'
import { AppCache } from '@/store/preferences'
import { field, openForm } from '../open/samples.testing'

const savedData = {
  data: {
    name: 'Aye',
    amount: 1234567.5,
    zero: 0,
    paid: 'Ks 5.00',
    fee: '1,500 MMK',
    at: '2024-03-05 14:07:09.0',
    phone: '09250000002',
    note: 'a\\n<b>b',
    offer: { locale: { en: 'Gold', mm: 'ရွှေ' } },
  },
  wallets: [
    { type: 5, left: '1' },
    { type: '5', left: '2' },
  ],
}
const from = (path: string) => ({ responseBindFrom: `data.${path}` })
const on = { enabled: true }

test.each<[Parameters<typeof field>[2], string, string, sent?: string]>([
  [{ label: 'Dear {data.name}', defaultValue: 'x' }, 'Dear Aye', 'x'],
  [{ text: 'a\\nb', label: 'c' }, 'a\nb', ''],
  [{ label: 'For\\n<b>{data.note}</b>' }, 'For\na\\n<b>b', ''],
  [{ label: 'error.message.-150024' }, 'User Account Not Found', ''],
  [
    { label: 'No. &STARTMASKING&1234567890&ENDMASKING&', displayAsMask: { ...on, lastCharacters: 4 } },
    'No. ******7890',
    '',
  ],
  [
    { label: '&STARTMASKING&<b>{data.phone}</b>&ENDMASKING&', displayAsMask: { ...on, lastCharacters: 4 } },
    '*******0002',
    '',
  ],
  [{ ...from('offer'), label: 'Your {data.offer}' }, 'Your Gold', 'Gold'],
  [from('none'), '', '-'],
  [{ ...from('none'), showCurrency: true }, '', '-'],
  [{ ...from('zero'), showCurrency: true }, '', 'Ks 0.00'],
  [{ ...from('zero'), defaultValue: '7' }, '', '7'],
  [{ ...from('amount'), isNumberFormat: on, showCurrency: true, currencyPosition: 'postfix' }, '', '1,234,567.50 Ks'],
  [{ ...from('paid'), showCurrency: true }, '', 'Ks 5.00'],
  [{ ...from('fee'), showCurrency: true }, '', '1,500 MMK'],
  [{ ...from('at'), displayAsDate: { ...on, format: 'DD MMM YYYY' } }, '', '05 Mar 2024'],
  [{ defaultValue: 'Every Monday', displayAsDate: { ...on, format: 'DD MMM YYYY' } }, '', 'Every Monday'],
  [{ defaultValue: 'ABCDEFG', groupCharacter: { ...on, length: '3' } }, '', 'ABC-DEF-G'],
  [{ ...from('phone'), displayAsMask: { ...on, lastCharacters: '4' } }, '', '*******0002', '09250000002'],
  [{ compareWith: { ...on, listKey: 'wallets', key: 'type', value: '5' }, responseBindFrom: 'left' }, '', '2'],
])(
  'a label with %j shows "%s" and "%s", and sends that, or the whole number',
  (options, shownText, shownValue, sent = shownValue) => {
    AppCache.set({ Key_CurrecyCode: '' })
    const { form, optionsOf } = openForm([field('label', 'one', options)], { savedData })
    const shown = optionsOf('one')
    expect([plainWords(shown.shownText ?? ''), shown.shownValue]).toEqual([shownText, shownValue])
    expect(form.getSubmitRequest().one).toBe(sent || undefined)
  },
)

test('a label changes with the choice in another field and with new data; a note sends nothing', () => {
  const items = [
    { value: 'a', fee: '10' },
    { value: 'b', fee: '20' },
  ]
  const { at, form, optionsOf } = openForm([
    field('label', 'fee', { displayValue: { ...on, bindFrom: 'kind', bindParam: 'fee' } }),
    field('radio', 'kind', { options: items, defaultValue: 'a' }),
    field('notetext', 'note', from('name')),
  ])
  expect([optionsOf('fee').shownValue, optionsOf('note').shownValue]).toEqual(['10', '-'])
  at('kind').choose(items[1])
  form.setHost({ savedData })
  expect([optionsOf('fee').shownValue, optionsOf('note').shownValue]).toEqual(['20', 'Aye'])
  expect(Object.keys(form.getSubmitRequest())).not.toContain('note')
})
