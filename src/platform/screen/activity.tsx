import type { ReactNode } from 'react'
import { View } from 'react-native'
import { tellTouch } from './touches'

export type ActivityViewProps = { onActivity: () => void; children: ReactNode }

/** Tells of every touch that begins in it, and takes none. */
export const ActivityView = ({ onActivity, children }: ActivityViewProps) => (
  <View
    onStartShouldSetResponderCapture={() => {
      tellTouch()
      onActivity()
      return false
    }}
    style={{ flex: 1 }}
  >
    {children}
  </View>
)
