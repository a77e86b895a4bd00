import { use, useEffect, useEffectEvent, useLayoutEffect, useRef } from 'react'
import type { ComponentRef } from 'react'
import { View } from 'react-native'
import { CoveredContext } from './covered'
import type * as phone from './layer'
import type { LayerProps } from './layer'
import { usePressGuard } from './pressGuard'

/**
 * Finds what gets the focus first: the selected choice or the first one, since a search box would open the phone's
 * keyboard. Without choices, it is the first control, or else the layer's name, so that a screen reader says it.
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

/** The element that had the focus when the user pressed the key that is still down. */
let pressedOn: EventTarget | null = null

// A layer that a key has opened takes the focus. If the user still holds the key, it must not press a button there.
addEventListener(
  'keydown',
  (event) => {
    if (!event.repeat) pressedOn = event.target
    if (event.target === pressedOn || !['Enter', ' '].includes(event.key)) return
    event.preventDefault()
    event.stopPropagation()
  },
  true,
)

/** Nothing to do in browsers, since they know the focused element. */
export const notePressed: typeof phone.notePressed = () => {}

export function Layer({ isCovered, isDialog = false, isBeside = false, onEscape, children, ...rest }: LayerProps) {
  const isBelow = use(CoveredContext) || isCovered
  usePressGuard(!isCovered && !isBeside)
  const view = useRef<ComponentRef<typeof View>>(null)
  /** The elements that had the focus, the latest last. It may be gone, for example if it was in a menu. */
  const focused = useRef(new Set<HTMLElement>())
  useLayoutEffect(() => {
    const layer = view.current as unknown as HTMLElement
    const active = document.activeElement
    if (isCovered && active instanceof HTMLElement && layer.contains(active)) active.blur()
    layer.inert = isCovered
    layer.ariaHidden = isCovered ? 'true' : null
  }, [isCovered])
  useLayoutEffect(() => {
    const layer = view.current as unknown as HTMLElement
    const note = ({ target }: FocusEvent) => {
      const all = focused.current
      all.delete(target as HTMLElement)
      all.add(target as HTMLElement)
      for (const one of all) if (!one.isConnected) all.delete(one)
    }
    layer.addEventListener('focusin', note)
    return () => layer.removeEventListener('focusin', note)
  }, [])
  // An effect runs after the layout effects of all layers, so no covered layer has the focus any more.
  useEffect(() => {
    if (isCovered) return
    const first = isDialog ? findFirst(view.current as unknown as HTMLElement) : undefined
    for (const next of [...[...focused.current].reverse(), first]) {
      next?.focus({ preventScroll: true })
      // A hidden element doesn't accept the focus.
      if (next && document.activeElement === next) return
    }
  }, [isCovered, isDialog])

  const press = useEffectEvent(({ key }: KeyboardEvent) => key === 'Escape' && onEscape?.())
  useEffect(() => {
    if (isCovered) return
    const listener = (event: KeyboardEvent) => press(event)
    // Listens in the capture phase, since text boxes stop the event.
    addEventListener('keydown', listener, true)
    return () => removeEventListener('keydown', listener, true)
  }, [isCovered])

  return (
    <View ref={view} {...rest}>
      <CoveredContext value={isBelow}>{children}</CoveredContext>
    </View>
  )
}
