import { act, fireEvent, render, screen } from '@testing-library/react'
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { frontOpening } from '@/navigation/navigator'
import { chooseAction } from '@/navigation/overlays/actionSheet'
import { showAlert } from '@/navigation/overlays/alerts'
import { showBanner } from '@/navigation/overlays/banner'
import { withCountdown } from '@/navigation/overlays/countdown'
import { closeOverlays } from '@/navigation/overlays/overlayStack'
import { withProgress } from '@/navigation/overlays/progress'
import { showToast } from '@/navigation/overlays/toast'
import { runUpdate } from '@/navigation/overlays/update'
import { syncUpdate } from '@/platform/app/appUpdate'
import { AlertDialog } from './AlertDialog'
import { OverlayHost } from './OverlayHost'

vi.mock('@/platform/app/appUpdate')
vi.mock(import('@/navigation/navigator'), async (original) => ({
  ...(await original()),
  frontOpening: vi.fn<typeof frontOpening>(),
}))

const drawn = vi.fn<() => void>()
function Page() {
  drawn()
  return <button>Pay</button>
}

beforeEach(() => {
  vi.useFakeTimers()
  render(
    <OverlayHost>
      <Page />
    </OverlayHost>,
  )
})
afterEach(() => {
  act(closeOverlays)
  vi.useRealTimers()
})

const button = (name: string) => screen.getByRole('button', { name })
const pass = (milliseconds: number) => act(() => vi.advanceTimersByTime(milliseconds))

/** The result of the command after its overlay has closed, or "open". */
function open(command: () => Promise<unknown>) {
  const state = { given: 'open' as unknown }
  act(() => {
    void command().then((given) => (state.given = given))
  })
  return state
}

test('an alert takes the focus and returns it, and the page below is not redrawn', async () => {
  button('Pay').focus()
  const alert = open(() => showAlert({ title: 'Exit!', negativeText: 'No', positiveText: 'Yes' }))
  expect(document.activeElement).toBe(button('No'))
  await act(async () => fireEvent.click(button('Yes')))
  expect(alert.given).toBe('positive')
  expect(document.activeElement).toBe(button('Pay'))
  act(() => showToast('Copied'))
  await act(() => withProgress(Promise.resolve()))
  expect(drawn).toHaveBeenCalledTimes(1)
})

test.each([
  [true, undefined],
  [false, 'open'],
])('a tap beside the actions closes a sheet that can be cancelled: %s', async (cancelable, given) => {
  const sheet = open(() => chooseAction({ title: 'Choose File', cancelable, actions: [{ icon: '', text: 'Camera' }] }))
  await act(async () => {
    const outside = screen.queryByRole('button', { name: 'Cancel' })
    if (outside) fireEvent.click(outside)
  })
  expect(sheet.given).toBe(given)
})

test('the advertisement counts down from five seconds and closes, each time', async () => {
  for (const _time of ['first', 'second']) {
    const banner = open(() => showBanner('/ad.jpg').then(() => 'gone'))
    for (const seconds of [5, 4, 3, 2, 1]) {
      button(`Skip ${seconds} sec`)
      await pass(1000)
    }
    expect(banner.given).toBe('gone')
  }
})

test('the countdown for a payment ends one second after 0, and each second redraws only its number', async () => {
  const waiting = open(() => withCountdown(new Promise(() => {})).then(() => 'time is up'))
  drawn.mockClear()
  screen.getByText('60')
  await pass(1000)
  screen.getByText('59')
  await pass(59_000)
  screen.getByText('0')
  expect(waiting.given).toBe('open')
  await pass(1000)
  expect(waiting.given).toBe('time is up')
  expect(drawn).not.toHaveBeenCalled()
})

test('a toast closes after its time, and another one replaces it with a time of its own', async () => {
  act(() => showToast('First', 1000))
  await pass(1200)
  act(() => showToast('Second', 1000))
  expect(screen.queryByText('First')).toBeNull()
  await pass(1200)
  screen.getByText('Second')
  await pass(200)
  expect(screen.queryByText('Second')).toBeNull()
})

test('an update shows its progress, and ends with a restart, even if it fails', async () => {
  const service = Promise.withResolvers<void>()
  vi.mocked(syncUpdate).mockReturnValue(service.promise)
  const update = open(() =>
    runUpdate({ packageSize: 2048, description: 'Faster', isMandatory: true }).then(() => 'restart'),
  )
  const [onStatus, onProgress] = vi.mocked(syncUpdate).mock.lastCall!

  act(() => onStatus('downloading'))
  screen.getByText('Downloading update!')
  screen.getByText('Downloading: 0 Bytes / 2 KB')
  act(() => onProgress(1024, 2048))
  screen.getByText('Downloading: 1 KB / 2 KB')
  expect(screen.queryByText('Restart App')).toBeNull()

  await act(async () => service.reject(new Error('lost')))
  screen.getByText('Unknown error')
  await act(async () => fireEvent.click(button('Restart App')))
  expect(update.given).toBe('restart')
})

test('a panel shows what its component draws, and closes with it', () => {
  const panel = (content: string) => (
    <AlertDialog visible title="Select Date">
      <p>{content}</p>
    </AlertDialog>
  )
  const owner = render(panel('1 March'))
  owner.rerender(panel('2 March'))
  expect(screen.getByRole('dialog', { name: 'Select Date' }).textContent).toContain('2 March')
  owner.unmount()
  expect(screen.queryByRole('dialog')).toBeNull()
})

const unreadable = { toString: () => 'planted' } as unknown as string

test.each([
  [false, 'Cancel'],
  [true, 'OK'],
])('an overlay that fails to render can be closed, and is no consent; after a payment: %s', async (isSent, label) => {
  vi.spyOn(console, 'error').mockReturnValue()
  vi.mocked(frontOpening).mockReturnValue({
    needsConsent: false,
    hasChanged: isSent,
    blocksMessages: false,
    questions: 0,
    title: '',
  })
  const alert = open(() => showAlert({ title: unreadable }))
  screen.getByRole('alert')
  await act(async () => fireEvent.click(button(label)))
  await pass(200)
  expect([alert.given, screen.queryByRole('alert')]).toEqual([undefined, null])
  button('Pay')
})

test('a toast that fails to render breaks nothing else', () => {
  vi.spyOn(console, 'error').mockReturnValue()
  act(() => showToast(unreadable))
  expect(button('Pay').isConnected).toBe(true)
})
