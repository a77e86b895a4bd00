import { afterEach, expect, test, vi } from 'vitest'
import { chooseAction } from './actionSheet'
import { confirm, showAlert } from './alerts'
import type { OverlayKind } from './overlayKinds'
import {
  backOverOverlays,
  closeOverlay,
  closeOverlays,
  escapeOverlay,
  visibleOverlays,
  openOverlay,
  overlays,
} from './overlayStack'
import { withProgress } from './progress'
import { createValue } from '../value'

afterEach(closeOverlays)

const requestClose = vi.fn<() => void>()
const panel = { content: createValue(null), requestClose }

/** Each opens an overlay with a title, by which the tests recognise it. */
const openers = {
  alert: (title: string) => showAlert({ title }),
  waiting: (title: string) => showAlert({ title }, 'waits'),
  expiry: (title: string) => showAlert({ title }, 'replaces'),
  actions: (title: string) => chooseAction({ title, actions: [] }),
  cancelable: (title: string) => chooseAction({ title, actions: [], cancelable: true }),
  notice: (title: string) => openOverlay('notice', { title })?.gone,
  panel: (title: string) => openOverlay('panel', Object.assign({ title }, panel))?.gone,
  progress: () => openOverlay('progress', new Set())?.gone,
}
type Opener = keyof typeof openers

const seen = () =>
  visibleOverlays(overlays.get()).map(({ shows }) => (shows && 'title' in shows ? shows.title : 'progress'))
const press = (given?: unknown) => closeOverlay(overlays.get().at(-1)!.id, given)

/** Waits for everything that follows, which may take several timers. */
async function turn() {
  for (let count = 0; count < 5; count++) await new Promise((resolve) => setTimeout(resolve))
}

test.each<[first: Opener, second: Opener, before: string[], afterClosingTheFront: string[]]>([
  ['alert', 'alert', ['A'], []],
  ['alert', 'waiting', ['A'], ['B']],
  ['alert', 'expiry', ['B'], []],
  ['expiry', 'expiry', ['B'], []],
  ['notice', 'expiry', ['B'], []],
  ['actions', 'actions', ['B'], []],
  ['notice', 'notice', ['B'], []],
  ['panel', 'panel', ['A', 'B'], ['A']],
  ['panel', 'alert', ['A', 'B'], ['A']],
  ['progress', 'alert', ['B'], ['progress']],
  ['progress', 'actions', ['progress', 'B'], ['progress']],
])('%s A, then %s B: the user sees %j, and without the front one %j', async (first, second, before, after) => {
  void openers[first]('A')
  void openers[second]('B')
  await turn()
  expect(seen()).toEqual(before)
  press()
  await turn()
  expect(seen()).toEqual(after)
})

test('the caller gets the pressed button, or nothing if the alert was dropped or replaced', async () => {
  const replaced = showAlert({ title: 'A' })
  const dropped = confirm({ title: 'B' })
  const expiry = confirm({ title: 'C' }, 'replaces')
  press('positive')
  expect(await Promise.all([replaced, dropped, expiry])).toEqual([undefined, false, true])
})

test('waiting alerts open one after another, but after the next alert of the first caller', async () => {
  const shown: unknown[] = []
  const ask = async (title: string, urgency?: 'waits') => shown.push(title, await showAlert({ title }, urgency))
  void ask('A').then(() => ask('A, again'))
  void ask('B', 'waits')
  void ask('C', 'waits')
  for (const button of ['negative', 'positive', 'negative', 'positive']) {
    await turn()
    press(button)
  }
  await turn()
  expect(shown).toEqual(['A', 'negative', 'A, again', 'positive', 'B', 'negative', 'C', 'positive'])
})

test.each<[Opener, staysOnBack: boolean, staysOnEscape: boolean]>([
  ['alert', true, true],
  ['actions', true, true],
  ['cancelable', true, false],
  ['progress', true, true],
  ['notice', false, false],
  ['panel', true, true],
])('%s: stays open after Back (%s) and Escape (%s), and the screen below gets neither', (opener, ...stays) => {
  const after = [backOverOverlays, escapeOverlay].map((key) => {
    closeOverlays()
    void openers[opener]('A')
    expect(key()).not.toBe(false)
    return overlays.get().length > 0
  })
  expect(after).toEqual(stays)
})

test('the back button asks only a panel in front to close; without overlays, the screen handles it', () => {
  expect(backOverOverlays()).toBe(false)
  void openers.panel('A')
  backOverOverlays()
  void openers.alert('B')
  backOverOverlays()
  expect(requestClose).toHaveBeenCalledTimes(1)
})

test('the progress view closes when all work has ended, even if some of it has failed', async () => {
  const work = [Promise.withResolvers<string>(), Promise.withResolvers<string>()] as const
  const kinds = (): OverlayKind[] => overlays.get().map(({ kind }) => kind)
  const results = Promise.allSettled(work.map(({ promise }) => withProgress(promise)))
  expect(kinds()).toEqual(['progress'])
  work[0].resolve('done')
  await turn()
  expect(kinds()).toEqual(['progress'])
  work[1].reject(new Error('lost'))
  expect((await results).map(({ status }) => status)).toEqual(['fulfilled', 'rejected'])
  expect(kinds()).toEqual([])
})

test("the last user's unfinished work doesn't make the next user wait", async () => {
  const [old, next] = [Promise.withResolvers<void>(), Promise.withResolvers<void>()]
  const late = withProgress(old.promise)
  closeOverlays()
  const work = withProgress(next.promise)
  expect(overlays.get()).toMatchObject([{ kind: 'progress' }])
  next.resolve()
  await work
  expect(overlays.get()).toEqual([])
  old.resolve()
  await late
})
