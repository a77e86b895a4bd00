import { requireOptionalNativeModule } from 'expo'
import { useEffect } from 'react'
import type { ReactNode } from 'react'
import { View } from 'react-native'
import { endTouch, noteTouch } from './taps'

export type ActivityViewProps = { onActivity: () => void; children: ReactNode }

/** Sends "step" when a screen reader moves to another element. Expo Go lacks it. */
type ReaderSteps = { addListener: (event: 'step', listener: () => void) => { remove: () => void } }

/**
 * Reports each touch, and leaves it to the views inside. Clicks and typing count, too: Android's screen reader clicks
 * without a touch, and the keyboard isn't part of the app.
 */
export function ActivityView({ onActivity, children }: ActivityViewProps) {
  useEffect(() => {
    const steps = requireOptionalNativeModule<ReaderSteps>('ReaderSteps')?.addListener('step', onActivity)
    return () => steps?.remove()
  }, [onActivity])
  // Missing in React Native's types, although every text input sends this event.
  const typing = { onChangeCapture: onActivity }
  return (
    <View
      onStartShouldSetResponderCapture={(event) => {
        noteTouch(event)
        onActivity()
        return false
      }}
      onTouchEndCapture={endTouch}
      onClickCapture={onActivity}
      {...typing}
      style={{ flex: 1 }}
    >
      {children}
    </View>
  )
}
