import { act, fireEvent, render, screen, waitFor } from '@testing-library/react'
import { AppState } from 'react-native'
import { Provider } from 'react-redux'
import { afterEach, beforeAll, beforeEach, expect, test, vi } from 'vitest'
import { transactionIdOf } from '@/banking/steps/rules'
import { pause } from '@/components/buttons/pause.testing'
import { listenForSms } from '@/platform/device/smsCode'
import { callAPI } from '@/network/callAPI'
import { closeOverlay, closeOverlays, overlays } from '@/navigation/overlays/overlayStack'
import { getState, store } from '@/store/container'
import { openStore } from '@/store/openStore'
import { AppCache } from '@/store/preferences'
import { SecureStore } from '@/store/secureStore'
import { StepFlow } from './StepFlow'
import type { StepRow } from './stepRow'

vi.mock(import('@/platform/device/smsCode'), { spy: true })
vi.mock('@react-navigation/native', async (load) => ({ ...(await load<object>()), useIsFocused: () => true }))

const field = (input_type: string, name: string) => ({ row: [{ input_type, options: { name, label: name } }] })
const page = {
  page_field_configuration: [field('text', 'secret'), field('button', 'Save')],
  page_submit_configuration: { page_submit_url: 'change' },
}

/** The paths of all requests, in order, and the bank's answers to them. The default is a success. */
let paths: string[]
let answers: Record<string, object | Promise<object>>

beforeAll(() => openStore(() => {}))
beforeEach(() => {
  paths = []
  answers = { default_layout_PAGE0: { responseCode: 0, data: { layout_data: page } } }
  const fetch = vi.fn<(url: string) => Promise<Response>>(async (url) => {
    const path = url.split('/').at(-1)!
    paths.push(path)
    return Response.json((await answers[path]) ?? { responseCode: 0, errCode: '1', data: { access_token: 'T' } })
  })
  vi.stubGlobal('fetch', fetch)
})
afterEach(() => act(async () => closeOverlays()))

const row: StepRow = {
  page: 'PAGE0',
  requests: 'FORGOTPASSWORD',
  ends: () => ({ to: 'stay' }),
  done: 'changePassword.successMsg',
  newSecret: () => undefined,
}

const open = (more: Partial<StepRow> = {}) =>
  render(
    <Provider store={store}>
      <StepFlow row={{ ...row, ...more }} />
    </Provider>,
  )

test.each(['default_layout_PAGE0', 'login'])('"Try Again" repeats only the failed request "%s"', async (path) => {
  const { [path]: accepted } = answers
  answers[path] = { responseCode: 1, errCode: '-150024' }
  open({ needsAppToken: true })
  await screen.findByText('User Account Not Found')
  await waitFor(() => expect(new Set(paths)).toEqual(new Set(['default_layout_PAGE0', 'login'])))

  if (accepted) answers[path] = accepted
  else delete answers[path]
  fireEvent.click(screen.getByRole('button', { name: 'Try Again' }))
  await screen.findByLabelText('secret')
  expect(paths.slice(2)).toEqual([path])
})

test('a button works as soon as the page is visible', async () => {
  open()
  // `waitFor` also looks right after each change of the page, before React runs its effects.
  await waitFor(() => screen.getByRole('button', { name: 'Save' }).click())
  await waitFor(() => expect(paths).toContain('change'))
})

test('a step that was sent keeps its input, and one that was left unsent is cleared', async () => {
  const step = (name: string) => ({
    step_data: { page_field_configuration: [field('text', name), field('button', `Send ${name}`)] },
  })
  answers.default_layout_PAGE0 = { responseCode: 0, data: { layout_data: [step('one'), step('two')] } }
  open()
  fireEvent.change(await screen.findByLabelText('one'), { target: { value: 'sent' } })
  fireEvent.click(screen.getByRole('button', { name: 'Send one' }))
  fireEvent.change(await screen.findByLabelText('two'), { target: { value: 'left' } })
  fireEvent.click(screen.getByRole('button', { name: 'back' }))
  await waitFor(() => expect(screen.queryByLabelText('two')).toBeNull())
  expect(screen.getByLabelText<HTMLInputElement>('one').value).toBe('sent')
})

test('if the bank refuses the old password, it is cleared, and the new one and the other values stay', async () => {
  const password = (name: string, more?: object) => ({
    row: [{ input_type: 'text', options: { name, label: name, type: 'password', ...more } }],
  })
  const again = { isCompare: true, isMatch: true, compareWith: 'new' }
  const fields = [field('text', 'name'), password('old'), password('new'), password('new_#2', again)]
  answers.default_layout_PAGE0 = {
    responseCode: 0,
    data: { layout_data: { ...page, page_field_configuration: [...fields, field('button', 'Save')] } },
  }
  answers.change = { responseCode: 1, errCode: '-150033' }
  open()
  const input = (label: string) => screen.findByLabelText<HTMLInputElement>(label)
  const typed = { name: 'Aye Chan', old: '111111', new: '482913', 'new_#2': '482913' }
  for (const [name, value] of Object.entries(typed)) fireEvent.change(await input(name), { target: { value } })
  fireEvent.click(screen.getByRole('button', { name: 'Save' }))
  await waitFor(async () => expect((await input('old')).value).toBe(''))
  for (const [name, value] of Object.entries({ ...typed, old: '' })) expect((await input(name)).value).toBe(value)
})

test('a new OTP is requested with the id of the last one, and sent with its own id', async () => {
  const step = (input: object, page_submit_url: string) => ({
    step_data: {
      page_field_configuration: [input, field('button', 'Go')],
      page_submit_configuration: { page_submit_url },
    },
  })
  const code = {
    input_type: 'otp',
    options: { name: 'otp', label: 'Code', resendButton: true, onResendURL: 'again', resendMethod: 'POST' },
  }
  answers.default_layout_PAGE0 = {
    responseCode: 0,
    data: { layout_data: [step(field('text', 'secret'), 'change'), step({ row: [code] }, 'confirm')] },
  }
  answers.change = { responseCode: 0, data: { transactionId: 17 } }
  answers.again = { responseCode: 0, data: { transactionId: 18 } }
  open({ sends: ({ request, before: [first] }) => ({ ...request, transactionId: transactionIdOf(first) }) })
  fireEvent.click(await screen.findByRole('button', { name: 'Go' }))
  fireEvent.click(await screen.findByRole('button', { name: 'Resend OTP' }))
  await waitFor(() => expect(paths).toContain('again'))
  const lastCall = () => JSON.stringify(vi.mocked(fetch).mock.lastCall)
  expect(lastCall()).toContain('transactionId\\":17')
  await waitFor(() => expect(overlays.get()).toMatchObject([{ kind: 'alert' }]))
  act(closeOverlays)
  fireEvent.change(screen.getByLabelText('Code'), { target: { value: '482913' } })
  await act(pause)
  fireEvent.click(screen.getAllByRole('button', { name: 'Go' }).at(-1)!)
  await waitFor(() => expect(paths).toContain('confirm'))
  expect(lastCall()).toContain('transactionId\\":18')
})

test('if the answer to a PIN in the first step is lost, the screen stays open, and no new OTP is promised', async () => {
  const pin = { row: [{ input_type: 'otp', options: { name: 'transactionPin', label: 'New PIN', maxLength: '6' } }] }
  const first = { ...page, page_field_configuration: [pin, field('button', 'Save')] }
  answers.default_layout_PAGE0 = { responseCode: 0, data: { layout_data: [{ step_data: first }, { step_data: page }] } }
  answers.change = { responseCode: 2 }
  const leave = vi.fn<() => void>()
  open({ leave })
  fireEvent.change(await screen.findByLabelText('New PIN'), { target: { value: '482913' } })
  fireEvent.click(screen.getByRole('button', { name: 'Save' }))
  await waitFor(() => expect(overlays.get()).toMatchObject([{ kind: 'alert' }]))
  expect(overlays.get()).not.toMatchObject([{ shows: { description: expect.stringContaining('new one') } }])
  expect(leave).not.toHaveBeenCalled()
})

test('a step waits for the data that it needs, and loads it again only after a failure', async () => {
  const first = Promise.withResolvers<object>()
  answers.template = first.promise
  const sends = vi.fn<NonNullable<StepRow['sends']>>(({ request }) => request)
  open({ needs: () => () => callAPI({ url: 'template' }), sends })
  fireEvent.change(await screen.findByLabelText('secret'), { target: { value: 'typed' } })
  await waitFor(() => expect(paths).toContain('template'))
  const save = () => fireEvent.click(screen.getByRole('button', { name: 'Save' }))
  await act(async () => save())
  await act(async () => first.resolve({ responseCode: 1, errCode: '-150024' }))
  await waitFor(() => expect(overlays.get()).toMatchObject([{ shows: { description: 'User Account Not Found' } }]))
  expect(paths).not.toContain('change')

  closeOverlays()
  answers.template = { responseCode: 0, data: { account: 'A' } }
  // Soon after the first press, the button ignores a second one.
  const clock = vi.spyOn(performance, 'now').mockReturnValue(Infinity)
  await act(async () => save())
  await waitFor(() => expect(overlays.get()).toMatchObject([{ kind: 'alert' }]))
  expect(paths.slice(1)).toEqual(['template', 'template', 'change'])
  expect(sends).toHaveBeenCalledWith(
    expect.objectContaining({ needed: { account: 'A' }, request: { secret: 'typed' }, isLast: true }),
  )
  clock.mockRestore()
})

test('a completed flow that stays open shows its first step again, with empty fields', async () => {
  const step = (name: string) => ({
    step_data: {
      page_field_configuration: [field('text', name), field('button', `Send ${name}`)],
      page_submit_configuration: { page_submit_url: name },
    },
  })
  answers.default_layout_PAGE0 = { responseCode: 0, data: { layout_data: [step('old'), step('new')] } }
  open()
  for (const name of ['old', 'new']) {
    fireEvent.change(await screen.findByLabelText(name), { target: { value: '482913' } })
    fireEvent.click(screen.getByRole('button', { name: `Send ${name}` }))
  }
  await waitFor(() => expect(overlays.get()).toMatchObject([{ kind: 'alert' }]))
  await act(async () => closeOverlays())
  await waitFor(() => expect(screen.queryByLabelText('new')).toBeNull())
  expect(screen.getByLabelText<HTMLInputElement>('old').value).toBe('')
})

test.each([
  ['accepted', '', { responseCode: 0, errCode: '1' }],
  ['refused', '482913', { responseCode: 1, errCode: '-120082' }],
  ['in doubt', '482913', { responseCode: 2 }],
])('after a new secret was %s, its field contains "%s"', async (_, left, answer) => {
  answers.change = answer
  open()
  fireEvent.change(await screen.findByLabelText('secret'), { target: { value: '482913' } })
  fireEvent.click(screen.getByRole('button', { name: 'Save' }))
  await waitFor(() => expect(overlays.get()).toMatchObject([{ kind: 'alert' }]))
  await act(async () => closeOverlays())
  await waitFor(() => expect(screen.getByLabelText<HTMLInputElement>('secret').value).toBe(left))
})

test.each([
  ['the app', true, true],
  ['the user', undefined, false],
] as const)(
  'an expired login of %s logs the user out only if it is their own',
  async (_, needsAppToken, isStillLoggedIn) => {
    AppCache.set({ KEY_IsLogin: true })
    answers.change = { responseCode: 1, errCode: '1006' }
    open({ needsAppToken })
    fireEvent.change(await screen.findByLabelText('secret'), { target: { value: '482913' } })
    fireEvent.click(screen.getByRole('button', { name: 'Save' }))
    await waitFor(() => expect(overlays.get()).toMatchObject([{ kind: 'alert' }]))
    expect(AppCache.get('KEY_IsLogin')).toBe(isStillLoggedIn)
    AppCache.set({ KEY_IsLogin: false })
  },
)

test('if the first try got no answer and the second is refused, the user reads that the first has probably worked', async () => {
  AppCache.set({ KEY_IsLogin: true })
  answers.change = { responseCode: '2' }
  open({ newSecret: undefined })
  fireEvent.change(await screen.findByLabelText('secret'), { target: { value: '482913' } })
  const save = () => fireEvent.click(screen.getByRole('button', { name: 'Save' }))
  const shownAlerts = () => overlays.get().map(({ shows }) => ('description' in shows ? shows.description : undefined))
  save()
  await waitFor(() => expect(shownAlerts()).toEqual([expect.stringContaining('may have been made')]))
  await act(async () => closeOverlays())
  answers.change = { responseCode: 1, errCode: '-120082' }
  const clock = vi.spyOn(performance, 'now').mockReturnValue(Infinity)
  await act(async () => save())
  await waitFor(() =>
    expect(shownAlerts()).toEqual([expect.stringMatching(/^Credential is not valid.\s+Your first try/)]),
  )
  clock.mockRestore()
  AppCache.set({ KEY_IsLogin: false })
})

test.each([
  [{ responseCode: 0, errCode: '1' }, 1],
  [{ responseCode: 2 }, 0],
  [{ responseCode: 1, errCode: '-120082' }, 0],
])('a packaged page opens without a request, and the answer %j runs `settles` %i times', async (answer, times) => {
  const settles = vi.fn<() => void>()
  answers.change = answer
  open({ page, newSecret: undefined, settles })
  fireEvent.change(await screen.findByLabelText('secret'), { target: { value: '482913' } })
  fireEvent.click(screen.getByRole('button', { name: 'Save' }))
  await waitFor(() => expect(overlays.get()).toMatchObject([{ kind: 'alert' }]))
  expect(paths).toEqual(['change'])
  expect(settles).toHaveBeenCalledTimes(times)
})

test('an OTP that arrives by SMS after its step was hidden sends nothing', async () => {
  const code = {
    row: [
      {
        input_type: 'otp',
        options: { name: 'otp', label: 'Code', maxLength: '4', isAutoRead: true, isDirectSubmit: true },
      },
    ],
  }
  const submitted = { page_submit_configuration: { page_submit_url: 'check' } }
  const steps = [{ step_data: { page_field_configuration: [code], ...submitted } }, { step_data: page }]
  answers.default_layout_PAGE0 = { responseCode: 0, data: { layout_data: steps } }
  open()
  fireEvent.change(await screen.findByLabelText('Code'), { target: { value: '1234' } })
  await screen.findByLabelText('secret')
  paths = []
  await act(async () => vi.mocked(listenForSms).mock.lastCall?.[0]('Your code is 5678'))
  expect(paths).toEqual([])
})

test.each([
  [{ responseCode: 0, errCode: '1' }, 'Password has been changed successfully', ''],
  [{ responseCode: 2 }, 'Your change may have been made. Please check before you try again.', ''],
  [{ responseCode: 1, errCode: '-120082' }, 'Credential is not valid.', '258025'],
])('an answer %j that arrives after the screen has closed still counts', async (answer, description, secret) => {
  await SecureStore.set(SecureStore.keys.PASSWORD, '258025')
  AppCache.set({ KEY_Fingerprint: true })
  const { promise, resolve } = Promise.withResolvers<object>()
  answers.change = promise
  const { unmount } = open()
  fireEvent.change(await screen.findByLabelText('secret'), { target: { value: '482913' } })
  fireEvent.click(screen.getByRole('button', { name: 'Save' }))
  await waitFor(() => expect(paths).toContain('change'))
  unmount()
  await act(async () => resolve(answer))
  await waitFor(() => expect(overlays.get()).toMatchObject([{ kind: 'alert', shows: { description } }]))
  expect(await SecureStore.get(SecureStore.keys.PASSWORD)).toBe(secret)
  expect(AppCache.get('KEY_Fingerprint')).toBe(secret !== '')
})

test('a refusal that arrives after the screen has closed also mentions a first try without an answer', async () => {
  const send = async (answer: object | Promise<object>, count: number) => {
    answers.change = answer
    fireEvent.change(await screen.findByLabelText('secret'), { target: { value: '482913' } })
    fireEvent.click(screen.getByRole('button', { name: 'Save' }))
    await waitFor(() => expect(paths.filter((path) => path === 'change')).toHaveLength(count))
  }
  const { unmount } = open()
  await send({ responseCode: 2 }, 1)
  await waitFor(() => expect(overlays.get()).toMatchObject([{ kind: 'alert' }]))
  await act(async () => closeOverlays())

  // Until then, the button ignores further presses.
  await act(() => new Promise((resolve) => setTimeout(resolve, 2600)))
  const { promise, resolve } = Promise.withResolvers<object>()
  await send(promise, 2)
  unmount()
  await act(async () => resolve({ responseCode: 1, errCode: '-120082' }))
  const description = expect.stringContaining('Your first try got no answer')
  await waitFor(() => expect(overlays.get()).toMatchObject([{ kind: 'alert', shows: { description } }]))
})

test('a user who comes back after the login has ended reads that their secret has changed', async () => {
  const state = vi.spyOn(AppState, 'currentState', 'get').mockReturnValue('background')
  AppCache.set({ KEY_IsLogin: true })
  const { unmount } = open()
  fireEvent.change(await screen.findByLabelText('secret'), { target: { value: '482913' } })
  fireEvent.click(screen.getByRole('button', { name: 'Save' }))
  const expectedAlert = { kind: 'alert', shows: { description: 'Password has been changed successfully' } }
  await waitFor(() => expect(overlays.get()).toMatchObject([expectedAlert]))

  AppCache.set({ KEY_IsLogin: false })
  await act(async () => closeOverlays())
  unmount()
  state.mockReturnValue('active')
  await act(async () => document.dispatchEvent(new Event('visibilitychange')))
  await waitFor(() => expect(overlays.get()).toMatchObject([expectedAlert]))
  state.mockRestore()
})

test.each([
  ['FORGOTPASSWORD', () => getState().ForgotPasswordConfigurationReducer.postConfigurationData],
  ['DEVICE_ACTIVATION', () => getState().ActivateConfigurationReducer.postDeviceConfigurationData],
] as const)("the bank's answer about %s is removed when the screen closes", async (requests, answer) => {
  const { unmount } = open({ requests })
  fireEvent.change(await screen.findByLabelText('secret'), { target: { value: '482913' } })
  fireEvent.click(screen.getByRole('button', { name: 'Save' }))
  await waitFor(() => expect(answer()).toMatchObject({ responseCode: 0 }))
  unmount()
  expect(answer()).toBeNull()
})

test('after an accepted step, "Cancel" leaves the user at this step, which can be sent again', async () => {
  open({ hasDialog: true, canStay: true })
  fireEvent.change(await screen.findByLabelText('secret'), { target: { value: '2468' } })
  fireEvent.click(screen.getByRole('button', { name: 'Save' }))
  await waitFor(() => expect(overlays.get().at(-1)).toMatchObject({ shows: { negativeText: 'Cancel' } }))
  await act(async () => closeOverlay(overlays.get().at(-1)!.id, 'negative'))
  expect(screen.getByLabelText<HTMLInputElement>('secret').value).toBe('2468')

  // The form ignores a second press within 2.5 seconds.
  const now = performance.now.bind(performance)
  const clock = vi.spyOn(performance, 'now').mockImplementation(() => now() + 3000)
  fireEvent.click(screen.getByRole('button', { name: 'Save' }))
  await waitFor(() => expect(paths.filter((path) => path === 'change')).toHaveLength(2))
  clock.mockRestore()
})
