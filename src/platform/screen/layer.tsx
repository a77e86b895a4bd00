import { use, useEffect, useRef } from 'react'
import type { ComponentRef } from 'react'
import { Keyboard, View } from 'react-native'
import type { HostInstance, ViewProps } from 'react-native'
import { arriveAgain } from './arrive'
import { CoveredContext } from './covered'
import { usePressGuard } from './pressGuard'
import { leadReader, leaveLayer } from './reader'

export type LayerProps = ViewProps & {
  /** Something lies over it, or it is on its way out: it can't be touched, heard or reached by keys. */
  isCovered: boolean
  /** Takes the focus when it appears. */
  isDialog?: boolean
  /** One of several pages beside each other. People may turn them quickly, so it takes presses at once. */
  isBeside?: boolean
  /** The Escape key, or the gesture that stands for it with a screen reader. */
  onEscape?: () => void
}

let pressed: HostInstance | undefined

/** Notes what the user has pressed: once what it opens has gone, a screen reader goes on from there. */
export const notePressed = (control: HostInstance) => {
  pressed = control
}

/** One of the layers that fill the window. The one in front holds the focus, and gives it back when it goes. */
export function Layer({ isCovered, isDialog = false, isBeside = false, onEscape, children, ...rest }: LayerProps) {
  const isBelow = use(CoveredContext) || isCovered
  usePressGuard(!isCovered && !isBeside)
  const layer = useRef<ComponentRef<typeof View>>(null)
  const left = useRef<HostInstance>(undefined)
  useEffect(() => {
    if (isCovered) {
      left.current = pressed
      if (layer.current) leaveLayer(layer.current)
      return
    }
    if (isDialog) Keyboard.dismiss()
    if (left.current?.isConnected) leadReader(left.current, 'pressed')
    else if (isDialog && layer.current) leadReader(layer.current, 'dialog')
    else if (left.current) arriveAgain()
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
