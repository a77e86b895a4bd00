import type { ReactNode } from 'react'
import { View } from 'react-native'

export type ActivityViewProps = { onActivity: () => void; children: ReactNode }

/** Tells of every touch that begins in it, and takes none. */
export const ActivityView = ({ onActivity, children }: ActivityViewProps) => (
  <View
    onStartShouldSetResponderCapture={() => {
      onActivity()
      return false
    }}
    style={{ flex: 1 }}
  >
    {children}
  </View>
)
