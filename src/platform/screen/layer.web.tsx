import { useEffect, useEffectEvent, useLayoutEffect, useRef } from 'react'
import type { ComponentRef } from 'react'
import { View } from 'react-native'
import type { LayerProps } from './layer'

/**
 * What is chosen, or else the first choice: a search box would bring up the phone's keyboard. Without choices the first
 * control, or else what names the layer, so that a screen reader says it.
 */
function findFirst(layer: HTMLElement) {
  const choice =
    layer.querySelector<HTMLElement>('[role=radio][aria-checked=true]') ?? layer.querySelector('[role=radio]')
  if (choice instanceof HTMLElement) return choice
  const all = [...layer.querySelectorAll<HTMLElement>('*')]
  const control = all.find((one) => one.tabIndex >= 0 && !one.matches(':disabled'))
  if (control) return control
  const named = all.find((one) => one.ariaLabel)
  named?.setAttribute('tabindex', '-1')
  return named
}

export function Layer({ isCovered, isDialog = false, onEscape, ...rest }: LayerProps) {
  const view = useRef<ComponentRef<typeof View>>(null)
  const lastFocus = useRef<HTMLElement>(undefined)
  useLayoutEffect(() => {
    const layer = view.current as unknown as HTMLElement
    const focused = document.activeElement
    if (isCovered && focused instanceof HTMLElement && layer.contains(focused)) focused.blur()
    layer.inert = isCovered
    layer.ariaHidden = isCovered ? 'true' : null
  }, [isCovered])
  useLayoutEffect(() => {
    const layer = view.current as unknown as HTMLElement
    const note = ({ target }: FocusEvent) => {
      lastFocus.current = target as HTMLElement
    }
    layer.addEventListener('focusin', note)
    return () => layer.removeEventListener('focusin', note)
  }, [])
  // Only after every layer has let go of the focus, whatever their order.
  useEffect(() => {
    if (isCovered) return
    const next = lastFocus.current ?? (isDialog ? findFirst(view.current as unknown as HTMLElement) : undefined)
    next?.focus({ preventScroll: true })
  }, [isCovered, isDialog])

  const press = useEffectEvent(({ key }: KeyboardEvent) => key === 'Escape' && onEscape?.())
  useEffect(() => {
    if (isCovered) return
    const listener = (event: KeyboardEvent) => press(event)
    // On its way down: text boxes keep their keys to themselves.
    addEventListener('keydown', listener, true)
    return () => removeEventListener('keydown', listener, true)
  }, [isCovered])

  return <View ref={view} {...rest} />
}
