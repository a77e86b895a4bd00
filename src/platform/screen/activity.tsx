import { requireOptionalNativeModule } from 'expo'
import { useEffect } from 'react'
import type { ReactNode } from 'react'
import { View } from 'react-native'
import { endTouch, noteTouch } from './taps'

export type ActivityViewProps = { onActivity: () => void; children: ReactNode }

/** A screen reader goes from one thing to the next. Expo Go doesn't tell. */
type ReaderSteps = { addListener: (event: 'step', listener: () => void) => { remove: () => void } }

/**
 * Tells of every touch that begins in it, and takes none. Whoever uses a screen reader touches nothing: on Android it
 * clicks what is pressed. Nor does whoever types: the keyboard isn't part of the app.
 */
export function ActivityView({ onActivity, children }: ActivityViewProps) {
  useEffect(() => {
    const steps = requireOptionalNativeModule<ReaderSteps>('ReaderSteps')?.addListener('step', onActivity)
    return () => steps?.remove()
  }, [onActivity])
  // Missing in React Native's types, though all texts tell of it.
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
