// @vitest-environment jsdom
import { act, cleanup, render } from '@testing-library/react'
import { createElement } from 'react'
import { afterEach, expect, test, vi } from 'vitest'
import { storageInside } from '../e2e/storage.ts'
import { buildSettings } from '../settings/build.ts'
import { isRecord } from './records.ts'
import { openBank } from './testClient.ts'

// Opens every link that the bank configures, and those on the screens behind them, as each kind of user.

class Observer {
  observe() {}
  unobserve() {}
  disconnect() {}
}
vi.stubGlobal('ResizeObserver', Observer)
// Asks for reduced motion.
vi.stubGlobal('matchMedia', () => ({ matches: true, addEventListener() {}, removeEventListener() {} }))
const originalFetch = globalThis.fetch
afterEach(cleanup)

type Answer = { path: string; record: Record<string, unknown> }

/** Opens this flavour of the app, with its user logged in. */
async function openApp(flavour: string, phone: string, name: string) {
  vi.resetModules()
  const { bank, logIn } = await openBank()
  Object.assign(bank.switches, { moreServices: true, notice: 'picture', loginLink: 'SignUpScreenV2' })
  const settings = buildSettings({ SANDBOX_URL: bank.url, BANK_FLAVOUR: flavour })
  vi.stubEnv('APP_MANIFEST', JSON.stringify({ extra: settings }))
  localStorage.clear()
  Object.assign(localStorage, storageInside({ bank: bank.url, flavour, phone, token: await logIn(phone) }))

  let waiting = 0
  const answers: Answer[] = []
  vi.stubGlobal('fetch', async (url: string, init: RequestInit) => {
    waiting++
    try {
      const response = await originalFetch(url, init)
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
  /** Gives requests time. React draws their answers when `act` ends. */
  const pause = () => act(() => new Promise((done) => setTimeout(done, 3)))
  /** Waits until no request is running and nothing more is drawn. */
  async function settle() {
    const isBusy = () => waiting > 0 || overlays.get().some(({ kind }) => kind === 'progress')
    for (let quiet = 0; quiet < 3; quiet = isBusy() ? 0 : quiet + 1) await pause()
  }
  await act(async () => render(createElement(App)))
  while (!document.body.textContent?.includes(name)) await pause()
  await settle()

  /** The bank's answers since the last call. */
  const takeAnswers = () => answers.splice(0)
  /** Opens a link, returns the errors that the user sees there, and goes home. */
  async function visit(open: () => void) {
    toast.set(undefined)
    await act(async () => open())
    await settle()
    const found = takeAnswers()
    const faults = [
      toast.get()?.text,
      document.body.textContent?.match(/Sorry, something went wrong|This payment was not found/)?.[0],
      ...found
        .filter(({ path, record }) => path.startsWith('cms/') && record.responseCode !== 0)
        .map(({ path }) => path),
    ].filter(Boolean)
    await act(async () => {
      closeOverlays()
      navigator.goHome()
    })
    await settle()
    takeAnswers()
    return { found, faults }
  }
  return { ...navigator, ...items, firstLogin: pages.login, takeAnswers, visit }
}

/** Addresses of the bank's website open the home screen, so they aren't tested. */
const isRoute = (text: unknown): text is string => typeof text === 'string' && /^\w+(\?|$)/.test(text)
const textsOf = (value: unknown) => (isRecord(value) && isRecord(value.locale) ? Object.values(value.locale) : [value])

type Link = { key: string; open: () => void }
/** Links that are already tested, since the apps share some. The kit is left out: it shows errors on purpose. */
const known = new Set(['KitScreen'])

/** For a busy machine, in milliseconds. */
const TIMEOUT = 900_000

/** This screen shows the payment whose row was pressed. Here no row was pressed, so the bank refuses. */
const withoutRow = ['This payment was not found']

test.each([
  // This tile has no screen, and shows this message instead.
  [
    'consumer',
    '09250000001',
    'Aye Chan',
    {
      Data: ['Not available at the moment'],
      UpdateApp: ['VLMPay Consumer is up to date'],
      'TransactionDetailScreen TRNCD': withoutRow,
    },
  ],
  ['partner', '09250000004', 'Ma Sandar', {}],
  ['partner', '09250000005', 'Golden Tea Shop', { 'TransactionDetailScreen TRNSP': withoutRow }],
  ['csr', '09250000006', 'Ko Naing', {}],
])(
  'every link that the bank configures for the %s app of %s opens without an error',
  async (flavour, phone, name, expected) => {
    const { firstLogin, takeAnswers, onPressDynamicNavigation, openRoute, visit } = await openApp(flavour, phone, name)
    const links: Link[] = []
    const add = (key: string, open: () => void) => {
      if (!known.has(key)) links.push({ key, open })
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
      // An action on a list's row opens a form, unless it names a screen.
      if (place === 'action' && screen === undefined && page_id) addRoute(`FormScreenNew?page_id=${String(page_id)}`)
      for (const [key, member] of Object.entries(value)) {
        if (/_success_url$|^redirectScreen$|^onClickScreenName$/.test(key)) textsOf(member).forEach(addRoute)
        read(member, place === 'action' || key === 'action' ? 'action' : '')
      }
    }
    const readAll = (answers: readonly Answer[]) =>
      answers.filter(({ path }) => path.startsWith('cms/')).forEach(({ record }) => read(record))

    const faults: Record<string, unknown> = {}
    async function visitAll(isDue: (link: Link) => boolean) {
      for (let place = links.findIndex(isDue); place >= 0; place = links.findIndex(isDue)) {
        const [{ key, open }] = links.splice(place, 1) as [Link]
        const visited = await visit(open)
        if (visited.faults.length > 0) faults[key] = visited.faults
        readAll(visited.found)
      }
    }
    readAll(takeAnswers())
    await visitAll(({ key }) => !key.startsWith('LoginScreen'))
    // The login page ends the session, so it is opened last.
    addRoute(`LoginScreen?page_id=${firstLogin}`)
    await visitAll(() => true)
    expect(faults).toEqual(expected)
  },
  TIMEOUT,
)

test(
  'the kit has an example of each screen, which opens without an error',
  async () => {
    const { visit } = await openApp('consumer', '09250000001', 'Aye Chan')
    const { examples, openExample } = await import('../src/screens/kit/examples.ts')
    const { routes } = await import('../src/app/routes.ts')
    const listed = Object.values(examples).flatMap((group) => Object.entries(group))
    expect(listed.map(([name]) => name).toSorted()).toEqual(Object.keys(routes).toSorted())

    const faults: Record<string, unknown> = {}
    // The first group has the screens that end the login.
    for (const [name, example] of listed.toReversed()) {
      if (name === 'KitScreen') continue // shows errors on purpose
      const visited = await visit(() => openExample(name, example))
      const refused = visited.found.filter(
        ({ path, record }) => /^(cms|adapter)/.test(path) && record.responseCode !== 0,
      )
      if (visited.faults.length + refused.length > 0) faults[name] = [...visited.faults, ...refused]
    }
    expect(faults).toEqual({})
  },
  TIMEOUT,
)
