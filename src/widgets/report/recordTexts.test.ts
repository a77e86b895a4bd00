/*
 * Checks the wording of rows for schedules, reminders and requests. Each kind has a map of roles
 * to the members of its sample records, and `toMatchObject` compares only the texts that a case
 * lists.
 */
import { expect, test } from 'vitest'
import { reminderTexts, requestTexts, scheduleTexts } from './recordTexts'

const schedule = { name: 'title', amount: 'sum', transactionDetail: 'of', occurrenceDetail: 'when' }

// `occurrenceType` may be a number or a string, and wins over `type`: 1 gives "Daily" although
// `type` is 2. An unknown value gives "-", and so does a missing name.
test.each([
  [
    {
      title: 'Rent',
      sum: 5000,
      of: { mobile: '0925', trnReference: 'T1', remarks: 'May' },
      when: { occurrenceType: '3' },
    },
    { title: 'Rent', amount: '5000 Ks', detail: '0925 - May', note: 'Monthly' },
  ],
  [{ of: { trnnumber: 7, mobile: '0925', operator: 'Green' } }, { title: '-', amount: '', detail: '7 - - - Green' }],
  [{ when: { type: 2, occurrenceType: 1 } }, { detail: '', note: 'Daily' }],
  [{ when: { type: 'yearly' } }, { note: '-' }],
  [{ title: { locale: { en: 'Rent', mm: 'အိမ်ငှား' } } }, { title: 'Rent' }],
])('the schedule %j', (row, texts) => {
  expect(scheduleTexts(row, schedule)).toMatchObject(texts)
})

const reminder = {
  name: 'title',
  serviceName: 'service',
  type: 'kinds',
  remark: 'note',
  startDate: 'from',
  endDate: 'to',
}

// Only a list of kinds fills the amount; a single string leaves it empty. The service stands in
// for a missing title, and "To" stays even without an end date.
test.each([
  [
    { title: 'Bill', kinds: ['SMS', 'EMAIL'], note: 'Pay' },
    { title: 'Bill', amount: 'SMS + EMAIL', detail: 'Pay' },
  ],
  [
    { service: 'Top-up', kinds: 'SMS' },
    { title: 'Top-up', amount: '' },
  ],
  [{ from: '2024-01-12', to: '2024-02-12' }, { note: '12 Jan 2024 To 12 Feb 2024' }],
  [{ from: '2024-01-12' }, { note: '12 Jan 2024 To' }],
])('the reminder %j', (row, texts) => {
  expect(reminderTexts(row, reminder)).toMatchObject(texts)
})

/**
 * A role may name a nested member with dots, as `sum.major` does.
 */
const request = {
  status: 'state',
  amount: 'sum.major',
  actionOwner: 'owner',
  fromName: 'from.name',
  fromUserIdentifier: 'from.id',
  toName: 'to.name',
  toUserIdentifier: 'to.id',
  description: 'note',
}
const people = { from: { name: 'Aye Chan', id: '0921' }, to: { name: 'Min Thu', id: '0925' } }

// Each case has a record, roles that replace those above, and the expected texts. The owner
// decides who is in the title: "OTHERS" shows the recipient and "SELF" the sender. A description
// takes the title's place, and an identifier stands in for a missing name.
test.each([
  [
    { ...people, owner: 'OTHERS', state: '1', sum: { major: 3000 } },
    {},
    {
      title: 'Min Thu',
      detail: '0925',
      amount: 'Ks 3,000.00',
      note: 'Request Pending',
      noteColor: 'pending',
      below: undefined,
    },
  ],
  [{ ...people, owner: 'SELF', state: 'REJECTED' }, {}, { title: 'Aye Chan', amount: '', note: 'Request Rejected' }],
  [people, { actionOwner: 'OTHERS_WITH_FROM' }, { title: 'Min Thu', below: ['Aye Chan', '0921'], note: '' }],
  [{ to: { id: '0925' }, owner: 'OTHERS' }, {}, { title: '0925', detail: '' }],
  [{ ...people, note: 'Lunch', state: 'UNHEARD' }, {}, { title: 'Lunch', note: '' }],
])('the request %j with %j', (row, roles, texts) => {
  // The case's roles are spread last, so that they replace the shared ones.
  expect(requestTexts(row, { ...request, ...roles })).toMatchObject(texts)
})
