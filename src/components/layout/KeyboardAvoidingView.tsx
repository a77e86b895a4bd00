import { useEffect, useRef, useState } from 'react'
import type { ComponentRef, ReactNode } from 'react'
import { Keyboard, Platform, View } from 'react-native'
import type { KeyboardMetrics, StyleProp, ViewStyle } from 'react-native'
import { useAppWindow } from '@/platform/screen/appWindow'
import { useTheme } from '../theme'
import { KeyboardKeys, KeyboardKeysContext } from './KeyboardKeys'
import type { LeadingKeys } from './KeyboardKeys'

type Props = { style?: StyleProp<ViewStyle>; children?: ReactNode }

/** Only iOS reports before the keyboard moves, so that the view can move with it. */
const moment = Platform.OS === 'ios' ? 'Will' : 'Did'

/** The end of the view and the top of the keyboard, if that is closed. */
const AWAY = { end: 0, top: 0 }

/** Keeps its content above the phone's keyboard, wherever this view is in the window. */
export function KeyboardAvoidingView({ style, children }: Props) {
  const view = useRef<ComponentRef<typeof View>>(null)
  const [{ end, top }, setPlace] = useState(AWAY)
  // While a screen slides up, phones report the place below the window where it began.
  const covered = Math.max(Math.min(end, useAppWindow().height) - top, 0)
  const [keys, setKeys] = useState<LeadingKeys>()
  const { touch } = useTheme()
  const hasKeys = covered > 0 && keys !== undefined

  const avoid = ({ screenY }: KeyboardMetrics) =>
    view.current?.measureInWindow((_x, y, _width, height) =>
      // If the user prefers fading to motion, iOS reports 0 for a keyboard that closes.
      setPlace(screenY === 0 ? AWAY : { end: y + height, top: screenY }),
    )
  useEffect(() => {
    const subscriptions = [
      Keyboard.addListener(`keyboard${moment}Show`, (event) => {
        Keyboard.scheduleLayoutAnimation(event)
        avoid(event.endCoordinates)
      }),
      Keyboard.addListener(`keyboard${moment}Hide`, (event) => {
        Keyboard.scheduleLayoutAnimation(event)
        setPlace(AWAY)
      }),
    ]
    return () => subscriptions.forEach((subscription) => subscription.remove())
  }, [])

  return (
    <View
      ref={view}
      // The view may appear, or the phone may turn, while the keyboard is open.
      onLayout={() => Keyboard.isVisible() && avoid(Keyboard.metrics()!)}
      style={[{ flex: 1 }, style, { paddingBottom: hasKeys ? covered + touch : covered }]}
    >
      <KeyboardKeysContext value={Platform.OS === 'ios' ? setKeys : undefined}>{children}</KeyboardKeysContext>
      {hasKeys && <KeyboardKeys {...keys} bottom={covered} />}
    </View>
  )
}
