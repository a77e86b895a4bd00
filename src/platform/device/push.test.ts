import { scheduleNotificationAsync } from 'expo-notifications'
import { expect, test, vi } from 'vitest'
import { showPushNotification } from './push.ts'

vi.mock('expo-notifications', () => ({ scheduleNotificationAsync: vi.fn<() => Promise<string>>() }))

test('a push message can change how its notification looks, but not which file a tap opens', async () => {
  const message = { messageId: '1', notification: { title: 'Bank', body: 'News' } }
  const file = { location: 'file:///data/secrets', fileContentType: 'text/plain', openfile: true }
  await showPushNotification(message, { subtitle: 'Today', data: { notification: { data: file } } })
  expect(vi.mocked(scheduleNotificationAsync).mock.lastCall?.[0].content).toMatchObject({
    subtitle: 'Today',
    data: message,
  })
})
