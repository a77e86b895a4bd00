import { use, useEffect, useRef } from 'react'
import type { ComponentRef } from 'react'
import { Keyboard, View } from 'react-native'
import type { HostInstance, ViewProps } from 'react-native'
import { returnReader } from './readerFocus'
import { CoveredContext } from './covered'
import { usePressGuard } from './pressGuard'
import { coverLayer, moveReader } from './reader'

export type LayerProps = ViewProps & {
  /** Another layer covers it, or it is closing: touches, keys and screen readers can't reach it. */
  isCovered: boolean
  /** Takes the focus when it appears. */
  isDialog?: boolean
  /** One of several pages beside each other. The user may turn them quickly, so it accepts presses at once. */
  isBeside?: boolean
  /** Called for the Escape key, or for the screen reader's gesture that replaces it. */
  onEscape?: () => void
}

let pressed: HostInstance | undefined

/** Remembers what the user has pressed. When the layer that it opened closes, the screen reader returns there. */
export const notePressed = (control: HostInstance) => {
  pressed = control
}

/** One of the layers that fill the window. The one in front has the focus, and returns it when it closes. */
export function Layer({ isCovered, isDialog = false, isBeside = false, onEscape, children, ...rest }: LayerProps) {
  const isBelow = use(CoveredContext) || isCovered
  usePressGuard(!isCovered && !isBeside)
  const layer = useRef<ComponentRef<typeof View>>(null)
  const lastPressed = useRef<HostInstance>(undefined)
  useEffect(() => {
    if (isCovered) {
      lastPressed.current = pressed
      return layer.current ? coverLayer(layer.current) : undefined
    }
    if (isDialog) Keyboard.dismiss()
    if (!layer.current) return undefined
    if (isDialog && !lastPressed.current?.isConnected) moveReader(layer.current, 'dialog')
    else if (lastPressed.current) returnReader(lastPressed.current)
    return undefined
  }, [isCovered, isDialog])
  return (
    <View
      ref={layer}
      {...rest}
      onAccessibilityEscape={onEscape}
      aria-hidden={isCovered}
      aria-modal={isDialog && !isCovered}
      pointerEvents={isCovered ? 'none' : 'auto'}
    >
      <CoveredContext value={isBelow}>{children}</CoveredContext>
    </View>
  )
}
