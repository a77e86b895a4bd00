// @vitest-environment jsdom
import { act, cleanup, render } from '@testing-library/react'
import { createElement } from 'react'
import { afterEach, expect, test, vi } from 'vitest'
import { storageInside } from '../e2e/storage.ts'
import { buildSettings } from '../settings/build.ts'
import { isRecord } from './records.ts'
import { openBank } from './testClient.ts'

// The app itself opens all that the bank configures, and what it finds there, as each kind of user.

class Observer {
  observe() {}
  unobserve() {}
  disconnect() {}
}
vi.stubGlobal('ResizeObserver', Observer)
// Without motion.
vi.stubGlobal('matchMedia', () => ({ matches: true, addEventListener() {}, removeEventListener() {} }))
const ask = globalThis.fetch
afterEach(cleanup)

type Answer = { path: string; record: Record<string, unknown> }

/** The app of this flavour, with its user at home. */
async function openApp(flavour: string, phone: string, name: string) {
  vi.resetModules()
  const { bank, logIn } = await openBank()
  Object.assign(bank.switches, { moreServices: true, notice: 'picture', loginLead: 'SignUpScreenV2' })
  const settings = buildSettings({ SANDBOX_URL: bank.url, BANK_FLAVOUR: flavour })
  vi.stubEnv('APP_MANIFEST', JSON.stringify({ extra: settings }))
  localStorage.clear()
  Object.assign(localStorage, storageInside({ bank: bank.url, flavour, phone, token: await logIn(phone) }))

  let waiting = 0
  const answers: Answer[] = []
  vi.stubGlobal('fetch', async (url: string, init: RequestInit) => {
    waiting++
    try {
      const response = await ask(url, init)
      const text = await response.clone().text()
      if (text.startsWith('{')) answers.push({ path: url.replace(`${bank.url}/api/`, ''), record: JSON.parse(text) })
      return response
    } finally {
      waiting--
    }
  })

  const { App } = await import('../src/app/App.tsx')
  await import('../src/app/insideScreens.ts')
  const [navigator, items, { overlays, closeOverlays }, { toast }, { pages }] = await Promise.all([
    import('../src/navigation/navigator.ts'),
    import('../src/navigation/onPressDynamicNavigation.ts'),
    import('../src/navigation/overlays/overlayStack.ts'),
    import('../src/navigation/overlays/toast.ts'),
    import('../src/screens/login/pages.ts'),
  ])
  /** React draws what has come meanwhile once this has ended. */
  const pause = () => act(() => new Promise((done) => setTimeout(done, 3)))
  /** Until nothing more is asked or drawn. */
  async function settle() {
    const isBusy = () => waiting > 0 || overlays.get().some(({ kind }) => kind === 'progress')
    for (let quiet = 0; quiet < 3; quiet = isBusy() ? 0 : quiet + 1) await pause()
  }
  await act(async () => render(createElement(App)))
  while (!document.body.textContent?.includes(name)) await pause()
  await settle()

  /** What the bank has answered since the last time. */
  const heard = () => answers.splice(0)
  /** Opens a lead, tells what went wrong there, and goes home. */
  async function visit(open: () => void) {
    toast.set(undefined)
    await act(async () => open())
    await settle()
    const found = heard()
    const faults = [
      toast.get()?.text,
      document.body.textContent?.match(/Sorry, something went wrong/)?.[0],
      ...found
        .filter(({ path, record }) => path.startsWith('cms/') && record.responseCode !== 0)
        .map(({ path }) => path),
    ].filter(Boolean)
    await act(async () => {
      closeOverlays()
      navigator.goHome()
    })
    await settle()
    heard()
    return { found, faults }
  }
  return { ...navigator, ...items, firstLogin: pages.login, heard, visit }
}

/** Addresses of the bank's website mean home. */
const isRoute = (text: unknown): text is string => typeof text === 'string' && /^\w+(\?|$)/.test(text)
const textsOf = (value: unknown) => (isRecord(value) && isRecord(value.locale) ? Object.values(value.locale) : [value])

type Lead = { key: string; open: () => void }
/** What the apps share is opened once. The kit shows failures, too. */
const known = new Set(['KitScreen'])

/** On a busy machine, in milliseconds. */
const BUSY = 900_000

/** Nobody has pressed a row, so there is no payment to be shown. */
const withoutRow = ['Sorry, something went wrong']

test.each([
  // A tile without a screen is there to say so.
  [
    'consumer',
    '09250000001',
    'Aye Chan',
    { Data: ['Temporary unavailable'], 'TransactionDetailScreen TRNCD': withoutRow },
  ],
  ['partner', '09250000004', 'Ma Sandar', {}],
  ['partner', '09250000005', 'Golden Tea Shop', { 'TransactionDetailScreen TRNSP': withoutRow }],
  ['csr', '09250000006', 'Ko Naing', {}],
])(
  'all that the bank configures for the %s app of %s leads somewhere',
  async (flavour, phone, name, expected) => {
    const { firstLogin, heard, onPressDynamicNavigation, openRoute, visit } = await openApp(flavour, phone, name)
    const leads: Lead[] = []
    const add = (key: string, open: () => void) => {
      if (!known.has(key)) leads.push({ key, open })
      known.add(key)
    }
    const addRoute = (route: unknown) => isRoute(route) && add(route, () => openRoute(route))

    function read(value: unknown, place = '') {
      if (typeof value === 'string') for (const [, route] of value.matchAll(/href="([^"]*)"/g)) addRoute(route)
      if (Array.isArray(value)) value.forEach((one) => read(one, place))
      if (!isRecord(value)) return
      const { page_id, title, isRedirect = true, enabled } = value
      const screen = value.screen_name ?? value.screenName
      const [label] = textsOf(title)
      if (screen && isRedirect) add([screen, page_id].filter(Boolean).join(' '), () => onPressDynamicNavigation(value))
      if (screen === '' && label && enabled !== false) add(String(label), () => onPressDynamicNavigation(value))
      // What a list offers for its rows opens as a form, unless it says otherwise.
      if (place === 'action' && screen === undefined && page_id) addRoute(`FormScreenNew?page_id=${String(page_id)}`)
      for (const [key, member] of Object.entries(value)) {
        if (/_success_url$|^redirectScreen$|^onClickScreenName$/.test(key)) textsOf(member).forEach(addRoute)
        read(member, place === 'action' || key === 'action' ? 'action' : '')
      }
    }
    const readAll = (answers: readonly Answer[]) =>
      answers.filter(({ path }) => path.startsWith('cms/')).forEach(({ record }) => read(record))

    const faults: Record<string, unknown> = {}
    async function visitAll(isDue: (lead: Lead) => boolean) {
      for (let place = leads.findIndex(isDue); place >= 0; place = leads.findIndex(isDue)) {
        const [{ key, open }] = leads.splice(place, 1) as [Lead]
        const visited = await visit(open)
        if (visited.faults.length > 0) faults[key] = visited.faults
        readAll(visited.found)
      }
    }
    readAll(heard())
    await visitAll(({ key }) => !key.startsWith('LoginScreen'))
    // That ends the login.
    addRoute(`LoginScreen?page_id=${firstLogin}`)
    await visitAll(() => true)
    expect(faults).toEqual(expected)
  },
  BUSY,
)
