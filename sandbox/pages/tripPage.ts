import { field, texts } from '../data/fields.ts'
import type { Field, Texts } from '../data/fields.ts'

const row = (...fields: Field[]) => ({ row: fields })
const option = (value: string, en: string, mm: string, more = {}) => ({ value, label: texts(en, mm), ...more })
const line = (label: Texts, responseBindFrom: string, more = {}) => ({ label, responseBindFrom, ...more })

const buses = [
  option('express', 'Express', 'အမြန်', {
    company: 'Shwe Sin',
    leaves: '2026-12-27 21:00:00',
    phone: '2500000012',
    fare: '18500.10',
  }),
  option('night', 'Night bus', 'ညကား', { company: 'Mya Yadanar', phone: '2500000013' }),
]

const stops = [
  option('bago', 'Bago', 'ပဲခူး'),
  option('taungoo', 'Taungoo', 'တောင်ငူ'),
  option('naypyitaw', 'Naypyitaw', 'နေပြည်တော်'),
  option('meiktila', 'Meiktila', 'မိတ္ထီလာ'),
  option('kyaukse', 'Kyaukse', 'ကျောက်ဆည်'),
]

/** Fields that calculate, repeat and sum up. The screen provides a traveller and a total. */
export const tripPage = {
  page_id: 'FLD07',
  page_title: texts('Plan a trip', 'ခရီးစဉ် စီစဉ်မည်'),
  page_field_configuration: [
    row(
      field('preview_details', 'traveller', texts('Traveller', 'ခရီးသည်'), {
        headerTitle: texts('Traveller', 'ခရီးသည်'),
        editable: { enabled: true, screen_name: 'KitScreen?page_id=traveller' },
        dataList: [
          line(texts('Name', 'အမည်'), 'data.name'),
          line(texts('Last trip', 'နောက်ဆုံး ခရီးစဉ်'), 'data.lastTrip', {
            displayAsDate: { enabled: true, format: 'DD MMM YYYY' },
          }),
          line(texts('Card number', 'ကတ်နံပါတ်'), 'data.card'),
          { label: texts('Class', 'အတန်း'), value: texts('Economy', 'သာမန်'), isHighLight: true },
        ],
      }),
    ),
    row(
      field('select', 'bus', texts('Bus', 'ဘတ်စ်ကား'), {
        options: buses,
        displayObject: {
          enabled: true,
          fieldset: [
            { label: texts('Company', 'ကုမ္ပဏီ'), value: 'company' },
            {
              label: texts('Leaves', 'ထွက်ခွာမည်'),
              value: 'leaves',
              displayAsDate: { enabled: true, format: 'DD MMM, HH:mm' },
            },
            { label: texts('Phone', 'ဖုန်း'), value: 'mobile#phone' },
            { label: texts('Fare', 'ယာဉ်စီးခ'), value: 'fare', showCurrency: true, isHighLight: true },
          ],
        },
      }),
    ),
    row(
      field('quantity', 'seats', texts('Seats', 'ထိုင်ခုံ'), {
        quantity: { label: texts('Seats', 'ထိုင်ခုံ'), maxQuantity: '5' },
        amount: { label: texts('Price (Ks)', 'ဈေးနှုန်း (ကျပ်)'), defaultValue: '18500.10' },
        responseBindIn: 'price',
      }),
    ),
    row(field('hidden', 'price', texts('Price'))),
    row(
      field('multiselect', 'stops', texts('Stops', 'မှတ်တိုင်များ'), {
        options: stops,
        viewMore: true,
      }),
    ),
    row(field('occurrence', 'schedule', texts('Schedule', 'အချိန်ဇယား'))),
    row(
      field('amount-with-word', 'total', texts('Total (Ks)', 'စုစုပေါင်း (ကျပ်)'), {
        responseBindFrom: 'data.total',
        displayInString: true,
        isHighLight: true,
      }),
    ),
    row(
      field('service-card', 'ticket', texts('Last ticket', 'နောက်ဆုံး လက်မှတ်'), {
        displayFields: [
          { value: 'data.name' },
          { value: 'data.total', isDecimal: true },
          { value: 'data.lastTrip' },
          { showCurrency: true },
        ],
      }),
    ),
    row(field('device_id', 'deviceId', texts('Device'))),
    row(field('fcm_token', 'token', texts('Token'))),
    row(field('button', 'next', texts('Book', 'ကြိုတင်မှာယူမည်'), { defaultValue: 'book' })),
  ],
  page_submit_configuration: { page_submit_url: 'adapter/v1/submittedForm' },
}
