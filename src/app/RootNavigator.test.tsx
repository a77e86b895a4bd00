import { act, fireEvent, render, screen } from '@testing-library/react'
import { useState } from 'react'
import { beforeEach, expect, test, vi } from 'vitest'
import { confirmChange } from '@/navigation/consent'
import { followLink, openTarget } from '@/navigation/links'
import {
  getCurrentRoute,
  goBack,
  goHome,
  navigate,
  navigateReset,
  navigationRef,
  openByMessage,
  openByLink,
} from '@/navigation/navigator'
import { openForResult, useReply } from '@/navigation/openForResult'
import { closeOverlay, overlays } from '@/navigation/overlays/overlayStack'
import { openFile } from '@/navigation/push'
import { post } from '@/network/call'
import { send } from '@/network/client'
import { stubBank } from '@/network/stubBank.testing'
import { AppCache } from '@/store/preferences'
import { toFirst } from '@/screens/reports/preset'
import { RootNavigator } from './RootNavigator'

const form = vi.hoisted(() => ({ isBroken: false }))

/** Fails to render after the payment. */
function Form() {
  const [isPaid, setPaid] = useState(false)
  if (form.isBroken || isPaid) throw new Error('planted')
  const pay = async () =>
    setPaid((await send(post('pay', { amount: '100' }), '', { changes: true })).responseCode === 0)
  return <button onClick={() => void pay()}>Pay</button>
}

function Home() {
  const [isBroken, setBroken] = useState(false)
  if (isBroken) throw new Error('planted')
  return <p onClick={() => setBroken(true)}>Home</p>
}

const photo = { uri: 'file:///photo', fileName: 'Photo_1.jpg', type: 'image/jpeg', fileSize: 7 }

function Camera() {
  const reply = useReply<'FullScreenCamera'>()
  return <button onClick={() => reply(photo)}>Take photo</button>
}

vi.mock('./routes', async () => ({
  linkRules: {},
  routes: {
    Scanner: await import('@/screens/codes/Scanner').then(({ Scanner }) => ({ screen: () => Scanner })),
    SplashScreen: { screen: () => Home },
    DashboardScreen: { screen: () => Home },
    LoginScreen: { screen: () => Home },
    ServiceScreenV2: { screen: () => Home },
    FormScreenNew: { screen: () => Form },
    FullScreenCamera: { screen: () => Camera },
  },
}))

const bank = stubBank()
beforeEach(async () => {
  bank.ask.mockClear()
  vi.spyOn(console, 'error').mockReturnValue()
  await act(async () => render(<RootNavigator />))
})

const press = (name: string) => act(async () => fireEvent.click(screen.getByRole('button', { name })))
const buttons = () => screen.getAllByRole('button').map(({ ariaLabel, textContent }) => ariaLabel ?? textContent)

test('the user can leave or retry a failed screen, but only leave it if it has sent something', async () => {
  form.isBroken = true
  await act(async () => navigate('FormScreenNew'))
  expect(buttons()).toEqual(['back', 'Try Again'])
  await press('back')
  screen.getByText('Home')
  expect(screen.queryByRole('alert')).toBeNull()

  await act(async () => navigate('FormScreenNew'))
  form.isBroken = false
  await press('Try Again')
  await press('Pay')
  expect(bank.ask).toHaveBeenCalledOnce()
  expect(buttons()).toEqual(['back', 'Back to home'])
  expect(screen.getByRole('alert').textContent).toContain('Your request was sent to the bank')
  await press('Back to home')
  expect(screen.queryByRole('alert')).toBeNull()
})

test('a failed first screen has no back button, even if it failed below another screen', async () => {
  await act(async () => navigate('FormScreenNew'))
  await act(async () => fireEvent.click(screen.getByText('Home')))
  await act(async () => goBack())
  expect(buttons()).toEqual(['Try Again'])
})

test('on screens that a push message has led to, the user is asked before anything is changed', async () => {
  await act(async () => openByMessage('FullScreenCamera'))
  await act(async () => navigate('FormScreenNew'))
  for (const pressed of ['negative', 'positive'] as const) {
    await press('Pay')
    expect(bank.ask).not.toHaveBeenCalled()
    await act(async () => closeOverlay(overlays.get()[0]!.id, pressed))
  }
  expect(bank.ask).toHaveBeenCalledOnce()
})

test('on a screen that a push message has opened, the user confirms a change only once', async () => {
  await act(async () => openByMessage('FormScreenNew'))
  const answer = confirmChange({ title: 'Pay?' })
  closeOverlay(overlays.get()[0]!.id, 'positive')
  expect(await answer).toBe(true)
  await press('Pay')
  expect(bank.ask).toHaveBeenCalledOnce()
})

test('links wait until the user leaves the result of a payment, and then open one after the other; a tapped notice opens', async () => {
  AppCache.set({ KEY_IsLogin: true })
  await act(async () => navigate('FormScreenNew'))
  await press('Pay')
  const opened = ['FullScreenCamera', 'FormScreenNew'].map((screenName) => openTarget({ screenName, params: {} }))
  await act(async () => new Promise((resolve) => setTimeout(resolve, 20)))
  expect(navigationRef.getRootState()?.routes).toHaveLength(2)
  // Stored, in case the app ends now.
  expect(AppCache.get('KEY_REDIRECT_FROM_LINK')).toMatchObject({ screenName: 'FormScreenNew' })
  const notice = { messageId: '1', notification: {}, data: { screenName: 'FullScreenCamera', screenParams: '{}' } }
  await act(async () => openFile(notice))
  expect(getCurrentRoute()).toBe('FullScreenCamera')

  await act(async () => goHome())
  await act(async () => opened[0])
  expect(getCurrentRoute()).toBe('FullScreenCamera')
  await act(async () => goBack())
  await act(async () => opened[1])
  expect(getCurrentRoute()).toBe('FormScreenNew')
  expect(AppCache.get('KEY_REDIRECT_FROM_LINK')).toBeNull()
})

test.each([
  ['the result', () => fireEvent.click(screen.getByText('Take photo')), photo, ['SplashScreen', 'FormScreenNew']],
  ['nothing after Back', () => goBack(), undefined, ['SplashScreen', 'FormScreenNew']],
  ['nothing after the logout', () => navigateReset('SplashScreen'), undefined, ['SplashScreen']],
  [
    'the result from below another screen, which stays open',
    () => {
      const button = screen.getByText('Take photo')
      navigate('FormScreenNew')
      fireEvent.click(button)
    },
    photo,
    ['SplashScreen', 'FormScreenNew', 'FormScreenNew'],
  ],
])('a screen that was opened for a result returns %s', async (_what, leave, expected, openScreens) => {
  await act(async () => navigate('FormScreenNew'))
  const onResult = vi.fn<(file: unknown) => void>()
  await act(async () => void openForResult('FullScreenCamera', {}).then(onResult))
  expect(onResult).not.toHaveBeenCalled()
  await act(async () => {
    leave()
  })
  expect(onResult.mock.calls).toEqual([[expected]])
  expect(navigationRef.getRootState()?.routes.map(({ name }) => name)).toEqual(openScreens)
})

test.each([
  ['a form that opened on the login page', 'LoginScreen'],
  ['the activation of a new account', 'ServiceScreenV2'],
] as const)('before the login, the way home from %s leads to the login page', async (_what, first) => {
  await act(async () => navigateReset(first))
  await act(async () => navigate('FormScreenNew'))
  await act(async () => navigate('DashboardScreen'))
  expect(navigationRef.getRootState()?.routes.map(({ name }) => name)).toEqual(['LoginScreen'])
})

test('a screen that does not exist returns no result', async () => {
  expect(await openForResult('KitScreen' as 'FullScreenCamera', {})).toBeUndefined()
})

test('a second tap on a slow phone does not open a second camera', async () => {
  await act(async () => navigate('FormScreenNew'))
  const onResult = vi.fn<(file: unknown) => void>()
  await act(async () => {
    void openForResult('FullScreenCamera', {}).then(onResult)
    void openForResult('FullScreenCamera', {}).then(onResult)
  })
  await press('Take photo')
  expect(onResult.mock.calls).toEqual([[undefined], [photo]])
  expect(navigationRef.getRootState()?.routes.at(-1)?.name).toBe('FormScreenNew')
})

test('a list closes to home, or to the page below if a message or a link has opened the list', async () => {
  AppCache.set({ KEY_IsLogin: true })
  await act(async () => navigate('FormScreenNew'))
  await act(async () => openByMessage('FullScreenCamera'))
  await act(async () => toFirst())
  expect(getCurrentRoute()).toBe('FormScreenNew')
  await act(async () => openByLink('FullScreenCamera'))
  await act(async () => toFirst())
  expect(getCurrentRoute()).toBe('FormScreenNew')
  await act(async () => followLink('reduvoviva://FullScreenCamera', { FullScreenCamera: [] }))
  expect(getCurrentRoute()).toBe('FullScreenCamera')
  await act(async () => toFirst())
  expect(getCurrentRoute()).toBe('FormScreenNew')
  await act(async () => navigate('FullScreenCamera'))
  await act(async () => toFirst())
  expect(getCurrentRoute()).toBe('SplashScreen')
})

test('Back on the content of a QR code leads home, but not past a form that a message has covered', async () => {
  await act(async () => navigate('FormScreenNew'))
  await act(async () => openByMessage('Scanner', { qrData: 'Rice' }))
  await press('back')
  expect(getCurrentRoute()).toBe('FormScreenNew')
  await act(async () => navigate('Scanner', { qrData: 'Rice' }))
  await press('back')
  expect(getCurrentRoute()).toBe('SplashScreen')
})
