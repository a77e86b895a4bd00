import { overlayRules } from './overlayKinds'
import type { OverlayKind, OverlayKinds } from './overlayKinds'
import { createValue } from '../value'

type Entry<Kind extends OverlayKind> = Readonly<{
  id: number
  kind: Kind
  shows: OverlayKinds[Kind]['shows']
  /** Resolves with the overlay's result, or with nothing if something else has closed it. */
  gone: Promise<OverlayKinds[Kind]['gives'] | undefined>
}>
export type Overlay = { [Kind in OverlayKind]: Entry<Kind> }[OverlayKind]

/** The open overlays, from back to front. */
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

/** Waits until `find` gives no open overlay. */
export async function untilGone(find: () => Overlay | undefined) {
  for (let open = find(); open; open = find()) {
    await open.gone
    // The overlay's caller continues first, and may open another one.
    await new Promise((resolve) => setTimeout(resolve))
  }
}

/** Use this before opening something that the user hasn't asked for, so that it doesn't get the answer to a dialog. */
export const untilNoOverlays = () => untilGone(() => overlays.get().at(-1))

/** Gives nothing if another overlay of its kind is open and can't be replaced. */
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

/** Alerts hide the progress view, since the user has to answer them. Countdowns replace it. */
export const visibleOverlays = (open: readonly Overlay[]) =>
  open.some(({ kind }) => kind === 'alert' || kind === 'countdown')
    ? open.filter(({ kind }) => kind !== 'progress')
    : open

/** Only the front overlay gets the phone's back button. Gives `false` if no overlay is open. */
export function backOverOverlays() {
  const front = visibleOverlays(overlays.get()).at(-1)
  if (!front) return false
  if (front.kind === 'panel') front.shows.requestClose()
  else if (overlayRules[front.kind].back === 'closes') closeOverlay(front.id)
  return true
}

/** The Escape key works like the back button, and like a tap outside a sheet. */
export function escapeOverlay() {
  const front = visibleOverlays(overlays.get()).at(-1)
  if (front?.kind === 'actions' && front.shows.cancelable) closeOverlay(front.id)
  else backOverOverlays()
}
