// @vitest-environment jsdom
import { beforeEach, expect, test, vi } from 'vitest'
import type { PushMessage } from '@/core/records/pushMessage'
import { viewFile } from '@/platform/files/viewFile'
import { flush, restore } from '@/store/persistence'
import { AppCache } from '@/store/preferences'
import { closeSession, forgetUser, openSession } from '@/store/session'
import { openKept } from './kept'
import { openTarget } from './links'
import { openByMessage, openByLink } from './navigator'
import { showAlert } from './overlays/alerts'
import { closeOverlay, overlays } from './overlays/overlayStack'
import { withProgress } from './overlays/progress'
import { openFile } from './push'

vi.mock(import('./navigator'), () => ({
  openByMessage: vi.fn<typeof openByMessage>(),
  openByLink: vi.fn<typeof openByLink>(),
  frontKey: () => undefined,
  isFirstScreen: () => true,
  blocksMessages: () => false,
}))
vi.mock(import('@/platform/files/viewFile'), () => ({ viewFile: vi.fn<typeof viewFile>() }))

const notification = { title: 'Bank', body: 'News' }
const message = (data: PushMessage['data'], messageId = '1') => ({ messageId, notification, data })
const file = (location: string) => ({
  notification: { ...notification, data: { location, fileContentType: 'image/png', openfile: true } },
})

beforeEach(() => {
  vi.clearAllMocks()
  AppCache.reset()
  AppCache.set({ KEY_IsLogin: true })
})

test.each<[PushMessage['data'], unknown[] | undefined]>([
  [{}, ['NotificationScreen', { page_id: 'MEN27' }]],
  [{ screenName: 'PassbookScreen', screenParams: '{"a":1}' }, ['PassbookScreen', { a: 1 }]],
  [{ screenName: 'PushPaymentScreen', screenParams: '{"a":1}' }, ['ServiceScreenV2', { notificationData: { a: 1 } }]],
  [
    { screenName: 'PushPaymentScreen', screenParams: '{"orderId":12345678901234567}' },
    ['ServiceScreenV2', { notificationData: { orderId: '12345678901234567' } }],
  ],
  [{ screenName: 'PassbookScreen', screenParams: '{' }, undefined],
  [{ screenName: 'PassbookScreen' }, undefined],
])('a push message with %j opens %j', async (data, opened) => {
  await openFile(message(data))
  expect(vi.mocked(openByMessage).mock.calls).toEqual(opened ? [opened] : [])
})

test('a notification opens its file only once, until the user has opened another one', async () => {
  for (const location of ['a', 'a', 'b', 'a']) await openFile(file(location))
  expect(vi.mocked(viewFile).mock.calls.map(([location]) => location)).toEqual(['a', 'b', 'a'])
})

test('after the session has expired, a push message waits for the next login', async () => {
  AppCache.set({ KEY_IsLogin: false })
  await openFile(message({ screenName: 'PassbookScreen', screenParams: '{}' }))
  await openKept()
  expect(openByMessage).not.toHaveBeenCalled()

  AppCache.set({ KEY_IsLogin: true })
  await openKept()
  await openKept()
  expect(openByMessage).toHaveBeenCalledExactlyOnceWith('PassbookScreen', {})
})

test('a push message without a screen, tapped before the login, opens the list that marks it as read', async () => {
  AppCache.set({ KEY_REDIRECT_TO_NOTIFICATION: message({}) })
  await openKept()
  expect(openByMessage).toHaveBeenCalledExactlyOnceWith('PassbookScreen', { page_id: 'MEN27' })
})

test('a link and a push message from before the login both open, the message first', async () => {
  AppCache.set({
    KEY_REDIRECT_TO_NOTIFICATION: message({ screenName: 'PassbookScreen', screenParams: '{}' }),
    KEY_REDIRECT_FROM_LINK: { screenName: 'RedPacketClaimScreen', params: { w: '1' } },
  })
  await openKept()
  await openKept()
  expect(openByMessage).toHaveBeenCalledExactlyOnceWith('PassbookScreen', {})
  expect(openByLink).toHaveBeenCalledExactlyOnceWith('RedPacketClaimScreen', { w: '1' })
  expect(openByLink).toHaveBeenCalledAfter(vi.mocked(openByMessage))
})

test('a link from before the login opens even if a push message arrives during the login', async () => {
  AppCache.set({ KEY_REDIRECT_FROM_LINK: { screenName: 'RedPacketClaimScreen', params: {} } })
  const login = Promise.withResolvers<void>()
  void withProgress(login.promise)
  const opened = openFile(message({ screenName: 'PassbookScreen', screenParams: '{}' }))
  const kept = openKept()
  login.resolve()
  await Promise.all([opened, kept])
  expect([vi.mocked(openByMessage), vi.mocked(openByLink)].map(({ mock }) => mock.calls.length)).toEqual([1, 1])
})

test.each([
  ['0925', 1],
  ['0926', 0],
])(
  'a link that still waits at the logout opens only for its own user: for %s %d times',
  async (LOGINUSERNAME, times) => {
    AppCache.set({ LOGINUSERNAME: '0925' })
    const payment = Promise.withResolvers<void>()
    void withProgress(payment.promise)
    const opened = openTarget({ screenName: 'RedPacketClaimScreen', params: { w: '1' } })
    await closeSession()
    payment.resolve()
    await opened
    AppCache.set({ LOGINUSERNAME, KEY_IsLogin: true })
    await openKept()
    expect(openByLink).toHaveBeenCalledTimes(times)
  },
)

test('a push message that crashes the app does not open again at the next start', async () => {
  AppCache.set({ KEY_REDIRECT_TO_NOTIFICATION: message({ screenName: 'PassbookScreen', screenParams: '{}' }) })
  await flush()
  vi.mocked(openByMessage).mockImplementationOnce(() => {
    throw new Error('stopped')
  })
  await expect(openKept()).rejects.toThrow('stopped')
  AppCache.reset()
  await restore()
  AppCache.set({ KEY_IsLogin: true })
  await openKept()
  expect(openByMessage).toHaveBeenCalledOnce()
})

test('push messages to a user who was deleted from the phone do not open for the next one', async () => {
  await closeSession()
  await forgetUser()
  await openFile(message({ screenName: 'PushPaymentScreen', screenParams: '{}' }))
  await openSession({ username: '0926', password: '258025' }, {})
  await openKept()
  expect(openByMessage).not.toHaveBeenCalled()

  await closeSession()
  await openFile(message({ screenName: 'PassbookScreen', screenParams: '{}' }, '2'))
  await openSession({ username: '0926', password: '258025' }, {})
  await openKept()
  expect(openByMessage).toHaveBeenCalledExactlyOnceWith('PassbookScreen', {})
})

test('a push message waits while a dialog is open or a payment is pending', async () => {
  const payment = Promise.withResolvers<void>()
  const question = showAlert({ title: 'Pay 100 Ks?' }).then(() => withProgress(payment.promise))
  const opened = openFile(message({ screenName: 'PassbookScreen', screenParams: '{}' }))
  closeOverlay(overlays.get()[0]!.id, 'positive')
  await new Promise((resolve) => setTimeout(resolve, 5))
  expect(openByMessage).not.toHaveBeenCalled()
  payment.resolve()
  await Promise.all([question, opened])
  expect(openByMessage).toHaveBeenCalledOnce()
})
