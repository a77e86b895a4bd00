import type { OverlayKind, OverlayKinds } from '../../navigation/overlayKinds'

export type OverlayViewProps<Kind extends OverlayKind> = {
  shows: OverlayKinds[Kind]['shows']
  close: (given?: OverlayKinds[Kind]['gives']) => void
}
