import { useEffect, useRef } from 'react'
import type { ComponentRef } from 'react'
import { AccessibilityInfo, Keyboard, View } from 'react-native'
import type { ViewProps } from 'react-native'

export type LayerProps = ViewProps & {
  /** Something lies over it, or it is on its way out: it can't be touched, heard or reached by keys. */
  isCovered: boolean
  /** Takes the focus when it appears. */
  isDialog?: boolean
  /** The Escape key, or the gesture that stands for it with a screen reader. */
  onEscape?: () => void
}

/** One of the layers that fill the window. The one in front holds the focus, and gives it back when it goes. */
export function Layer({ isCovered, isDialog = false, onEscape, ...rest }: LayerProps) {
  const layer = useRef<ComponentRef<typeof View>>(null)
  useEffect(() => {
    if (isCovered || !isDialog || !layer.current) return
    Keyboard.dismiss()
    AccessibilityInfo.sendAccessibilityEvent(layer.current, 'focus')
  }, [isCovered, isDialog])
  return (
    <View
      ref={layer}
      {...rest}
      onAccessibilityEscape={onEscape}
      aria-hidden={isCovered}
      aria-modal={isDialog && !isCovered}
      pointerEvents={isCovered ? 'none' : 'auto'}
    />
  )
}
