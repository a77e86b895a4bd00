import type { ReactNode } from 'react'
import { View } from 'react-native'
import { endTouch, noteTouch } from './taps'

export type ActivityViewProps = { onActivity: () => void; children: ReactNode }

/** Tells of every touch that begins in it, and takes none. */
export const ActivityView = ({ onActivity, children }: ActivityViewProps) => (
  <View
    onStartShouldSetResponderCapture={(event) => {
      noteTouch(event)
      onActivity()
      return false
    }}
    onTouchEndCapture={endTouch}
    style={{ flex: 1 }}
  >
    {children}
  </View>
)
