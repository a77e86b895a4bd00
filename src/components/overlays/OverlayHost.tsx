import { memo, useCallback, useState, useSyncExternalStore } from 'react'
import type { ComponentType, ReactNode } from 'react'
import { StyleSheet, View } from 'react-native'
import type { OverlayKind } from '@/navigation/overlays/overlayKinds'
import { useText } from '@/localisation/strings'
import { frontOpening } from '@/navigation/navigator'
import { closeOverlay, escapeOverlay, visibleOverlays, overlays } from '@/navigation/overlays/overlayStack'
import type { Overlay } from '@/navigation/overlays/overlayStack'
import { useValue } from '@/navigation/value'
import { Layer } from '@/platform/screen/layer'
import { ActionSheet } from './ActionSheet'
import { AlertView } from './AlertView'
import { Banner } from './Banner'
import { Boundary } from '../states/Boundary'
import { CouldNotLoad } from '../states/CouldNotLoad'
import { SheetFrame } from './Frames'
import { PresenceContext, usePresence } from '../layout/motion'
import { Notice } from './Notice'
import type { OverlayViewProps } from './OverlayView'
import { PaymentCountdown } from './PaymentCountdown'
import { PickView } from './pick/PickView'
import { Tip } from './Tip'
import { ToastView } from './ToastView'
import { UpdateSheet } from './UpdateSheet'
import { WaitingView } from './WaitingView'

const Panel = ({ shows }: OverlayViewProps<'panel'>) => useValue(shows.content)

const views: { [Kind in OverlayKind]: ComponentType<OverlayViewProps<Kind>> } = {
  alert: AlertView,
  actions: ActionSheet,
  pick: PickView,
  tip: Tip,
  panel: Panel,
  progress: WaitingView,
  countdown: PaymentCountdown,
  banner: Banner,
  notice: Notice,
  update: UpdateSheet,
}

function FailedOverlay({ overlay }: { overlay: Overlay }) {
  const text = useText()
  // The overlay may have shown the result of a payment.
  const reason = frontOpening()?.hasChanged ? text('common.sentNotShown') : undefined
  const close = () => {
    if (overlay.kind === 'panel') overlay.shows.requestClose()
    closeOverlay(overlay.id)
  }
  return (
    <SheetFrame>
      <CouldNotLoad reason={reason} label={text(reason ? 'common.ok' : 'common.cancel')} onRetry={close} />
    </SheetFrame>
  )
}

type DrawnProps = { overlay: Overlay; isOpen: boolean; isFront: boolean; onHidden: (id: number) => void }

const Drawn = memo(({ overlay, isOpen, isFront, onHidden }: DrawnProps) => {
  const { id, kind, shows } = overlay
  const presence = usePresence(isOpen, () => onHidden(id))
  const View = views[kind] as ComponentType<{ shows: unknown; close: (given?: unknown) => void }>
  return (
    <Layer isDialog isCovered={!isFront} onEscape={escapeOverlay} style={StyleSheet.absoluteFill}>
      <PresenceContext value={presence}>
        <Boundary fallback={() => <FailedOverlay overlay={overlay} />}>
          <View shows={shows} close={(given) => closeOverlay(id, given)} />
        </Boundary>
      </PresenceContext>
    </Layer>
  )
})

/** The open overlays, and those that are still fading out. */
function useDrawn() {
  const all = useValue(overlays)
  const [{ before, leaving }, setState] = useState({ before: all, leaving: [] as readonly Overlay[] })
  const open = visibleOverlays(all)
  if (before !== all) {
    const drawn = [...visibleOverlays(before), ...leaving]
    setState({ before: all, leaving: drawn.filter(({ id }) => !open.some((other) => other.id === id)) })
  }
  const forget = useCallback(
    (id: number) => setState((state) => ({ ...state, leaving: state.leaving.filter((overlay) => overlay.id !== id) })),
    [],
  )
  return { open, leaving, forget }
}

function Overlays() {
  const { open, leaving, forget } = useDrawn()
  return (
    <>
      {[...open, ...leaving]
        .sort((a, b) => a.id - b.id)
        .map((overlay) => (
          <Drawn
            key={overlay.id}
            overlay={overlay}
            isOpen={open.includes(overlay)}
            isFront={open.at(-1) === overlay}
            onHidden={forget}
          />
        ))}
    </>
  )
}

function Below({ children }: { children: ReactNode }) {
  const isCovered = useSyncExternalStore(overlays.onChange, () => overlays.get().length > 0)
  return (
    <Layer isCovered={isCovered} style={styles.fill}>
      {children}
    </Layer>
  )
}

/** Draws the overlays that the commands in `src/navigation` open, without redrawing the app below. */
export const OverlayHost = ({ children }: { children: ReactNode }) => (
  <View style={styles.fill}>
    <Below>{children}</Below>
    <Overlays />
    <Boundary fallback={() => null}>
      <ToastView />
    </Boundary>
  </View>
)

const styles = StyleSheet.create({ fill: { flex: 1 } })
