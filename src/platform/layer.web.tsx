import { useEffect, useEffectEvent, useLayoutEffect, useRef } from 'react'
import type { ComponentRef } from 'react'
import { View } from 'react-native'
import type { LayerProps } from './layer'

const firstControl = (layer: HTMLElement) =>
  [...layer.querySelectorAll<HTMLElement>('*')].find((one) => one.tabIndex >= 0 && !one.matches(':disabled'))

export function Layer({ isCovered, isDialog = false, onEscape, ...rest }: LayerProps) {
  const view = useRef<ComponentRef<typeof View>>(null)
  const lastFocus = useRef<HTMLElement>(undefined)
  useLayoutEffect(() => {
    const layer = view.current as unknown as HTMLElement
    if (isCovered) {
      const focused = document.activeElement as HTMLElement | null
      if (focused && layer.contains(focused)) lastFocus.current = focused
      layer.inert = true
    } else {
      layer.inert = false
      const next = lastFocus.current ?? (isDialog ? (firstControl(layer) ?? layer) : undefined)
      next?.focus({ preventScroll: true })
    }
  }, [isCovered, isDialog])

  const press = useEffectEvent(({ key }: KeyboardEvent) => key === 'Escape' && onEscape?.())
  useEffect(() => {
    if (isCovered) return
    const listener = (event: KeyboardEvent) => press(event)
    addEventListener('keydown', listener)
    return () => removeEventListener('keydown', listener)
  }, [isCovered])

  return <View ref={view} tabIndex={isDialog ? -1 : undefined} {...rest} />
}
