/*
 * Checks that notifications of three shapes give the same push message, and how members of
 * unexpected types are read.
 */
import { expect, test } from 'vitest'
import { messageOf, readPushMessage } from './pushMessage'

const data = { screenName: 'PassbookScreen', screenParams: '{"page_id":"XLMQN"}' }
const content = { title: 'Paid', body: '5 Ks' }
const message = { messageId: '7', notification: content, data }

// The data lies in the content on Android and in the trigger's payload on iOS. The app's own
// notification carries the whole message in its data, so the id is '7' and not 'other'.
test.each([
  ['Android', { identifier: '7', content: { ...content, data }, trigger: { type: 'push' } }],
  ['iOS', { identifier: '7', content, trigger: { type: 'push', payload: data } }],
  ['the app itself', { identifier: 'other', content: { ...content, data: message }, trigger: null }],
])('the message of a notification from %s can be read', (_from, notification) => {
  expect(messageOf(notification)).toEqual(message)
})

test('members of a message that are no texts count as missing', () => {
  expect(readPushMessage(message)).toEqual(message)
  // The number 7 is read as the text '7', but a record or a list is left out.
  const odd = { notification: { title: { en: 'Paid' }, body: 7 }, data: { screenName: ['PassbookScreen'], more: 1 } }
  expect(readPushMessage(odd)).toEqual({ notification: { body: '7' }, data: {} })
})
