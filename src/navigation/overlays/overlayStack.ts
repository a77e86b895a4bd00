import { overlayRules } from './overlayKinds'
import type { OverlayKind, OverlayKinds } from './overlayKinds'
import { createValue } from '../value'

type Entry<Kind extends OverlayKind> = Readonly<{
  id: number
  kind: Kind
  shows: OverlayKinds[Kind]['shows']
  /** Settles with what the overlay gave, or with nothing if it had to go. */
  gone: Promise<OverlayKinds[Kind]['gives'] | undefined>
}>
export type Overlay = { [Kind in OverlayKind]: Entry<Kind> }[OverlayKind]

/** What is open, from back to front. */
export const overlays = createValue<readonly Overlay[]>([])
const settlers = new Map<number, (given: unknown) => void>()
let lastId = 0

export const findOverlay = <Kind extends OverlayKind>(kind: Kind) =>
  overlays.get().find((overlay) => overlay.kind === kind) as Entry<Kind> | undefined

export function closeOverlay(id: number, given?: unknown) {
  const settle = settlers.get(id)
  if (!settle) return
  settlers.delete(id)
  overlays.set(overlays.get().filter((overlay) => overlay.id !== id))
  settle(given)
}

export const closeOverlays = () => overlays.get().forEach(({ id }) => closeOverlay(id))

/** Waits while there is such an overlay. */
export async function untilGone(find: () => Overlay | undefined) {
  for (let open = find(); open; open = find()) {
    await open.gone
    // Whoever opened it goes on first, perhaps with another one.
    await new Promise((resolve) => setTimeout(resolve))
  }
}

/** What comes from outside waits for that: a yes to what is asked now isn't meant for it, and it hides no answer. */
export const untilNoOverlays = () => untilGone(() => overlays.get().at(-1))

/** Gives nothing if another of its kind is open and keeps its place. */
export function openOverlay<Kind extends OverlayKind>(
  kind: Kind,
  shows: OverlayKinds[Kind]['shows'],
): Entry<Kind> | undefined {
  const { second } = overlayRules[kind]
  const open = findOverlay(kind)
  if (open && second === 'dropped') return undefined
  if (open && second === 'replaces') closeOverlay(open.id)
  const id = ++lastId
  const gone = new Promise<OverlayKinds[Kind]['gives'] | undefined>((resolve) =>
    settlers.set(id, resolve as (given: unknown) => void),
  )
  const entry: Entry<Kind> = { id, kind, shows, gone }
  overlays.set([...overlays.get(), entry as unknown as Overlay])
  return entry
}

/** An open alert hides the progress view: the user has something to answer. A countdown says more than that view. */
export const visibleOverlays = (open: readonly Overlay[]) =>
  open.some(({ kind }) => kind === 'alert' || kind === 'countdown')
    ? open.filter(({ kind }) => kind !== 'progress')
    : open

/** The phone's back button reaches the front overlay only. Tells whether there is one. */
export function backOverOverlays() {
  const front = visibleOverlays(overlays.get()).at(-1)
  if (!front) return false
  if (front.kind === 'panel') front.shows.requestClose()
  else if (overlayRules[front.kind].back === 'closes') closeOverlay(front.id)
  return true
}

/** The Escape key does what the back button does, and what a tap outside does. */
export function escapeOverlay() {
  const front = visibleOverlays(overlays.get()).at(-1)
  if (front?.kind === 'actions' && front.shows.cancelable) closeOverlay(front.id)
  else backOverOverlays()
}
