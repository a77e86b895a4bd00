import type { OverlayKind, OverlayKinds } from '@/navigation/overlays/overlayKinds'

export type OverlayViewProps<Kind extends OverlayKind> = {
  shows: OverlayKinds[Kind]['shows']
  close: (given?: OverlayKinds[Kind]['gives']) => void
}
