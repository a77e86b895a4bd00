import { use, useEffect, useEffectEvent, useLayoutEffect, useRef } from 'react'
import type { ComponentRef } from 'react'
import { View } from 'react-native'
import { CoveredContext } from './covered'
import type * as phone from './layer'
import type { LayerProps } from './layer'
import { usePressGuard } from './pressGuard'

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

/** What had the focus as the key went down that is still held. */
let pressedOn: EventTarget | null = null

// What a key has opened takes the focus. Held on, the key would press it unread.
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

/** Browsers know what has the focus. */
export const notePressed: typeof phone.notePressed = () => {}

export function Layer({ isCovered, isDialog = false, isBeside = false, onEscape, children, ...rest }: LayerProps) {
  const isBelow = use(CoveredContext) || isCovered
  usePressGuard(!isCovered && !isBeside)
  const view = useRef<ComponentRef<typeof View>>(null)
  /** What had the focus, the latest last. The menu that it stood in may have closed since. */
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
  // Only after every layer has let go of the focus, whatever their order.
  useEffect(() => {
    if (isCovered) return
    const first = isDialog ? findFirst(view.current as unknown as HTMLElement) : undefined
    for (const next of [...[...focused.current].reverse(), first]) {
      next?.focus({ preventScroll: true })
      // What can't be seen by now doesn't take it.
      if (next && document.activeElement === next) return
    }
  }, [isCovered, isDialog])

  const press = useEffectEvent(({ key }: KeyboardEvent) => key === 'Escape' && onEscape?.())
  useEffect(() => {
    if (isCovered) return
    const listener = (event: KeyboardEvent) => press(event)
    // On its way down: text boxes keep their keys to themselves.
    addEventListener('keydown', listener, true)
    return () => removeEventListener('keydown', listener, true)
  }, [isCovered])

  return (
    <View ref={view} {...rest}>
      <CoveredContext value={isBelow}>{children}</CoveredContext>
    </View>
  )
}
