import { overlayRules } from './overlayKinds'
import type { OverlayKind, OverlayKinds } from './overlayKinds'
import { createValue } from './value'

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

export const findOverlay = (kind: OverlayKind) => overlays.get().find((overlay) => overlay.kind === kind)

export function closeOverlay(id: number, given?: unknown) {
  const settle = settlers.get(id)
  settlers.delete(id)
  overlays.set(overlays.get().filter((overlay) => overlay.id !== id))
  settle?.(given)
}

/** Gives nothing if another of its kind is open and keeps its place. */
export function openOverlay<Kind extends OverlayKind>(
  kind: Kind,
  shows: OverlayKinds[Kind]['shows'],
  second = overlayRules[kind].second,
): Entry<Kind> | undefined {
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

/** Draws an open overlay anew, from other values. */
export const updateOverlay = <Kind extends OverlayKind>(id: number, shows: OverlayKinds[Kind]['shows']) =>
  overlays.set(overlays.get().map((overlay) => (overlay.id === id ? ({ ...overlay, shows } as Overlay) : overlay)))

/** The phone's back button reaches the front overlay only. Tells whether there is one. */
export function backOverOverlays() {
  const front = overlays.get().at(-1)
  if (!front) return false
  if (front.kind === 'panel') front.shows.requestClose?.()
  else if (overlayRules[front.kind].back === 'closes') closeOverlay(front.id)
  return true
}
