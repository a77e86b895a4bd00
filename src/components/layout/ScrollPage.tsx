import { useState } from 'react'
import type { ComponentRef, ReactNode, Ref } from 'react'
import { ScrollView, StyleSheet, View } from 'react-native'
import type { ScrollViewProps } from 'react-native'
import { useAppWindow } from '@/platform/screen/appWindow'
import { useTheme } from '../theme'
import { ScrollEdge } from './ScrollEdge'

type Props = ScrollViewProps & {
  /** The buttons of the page, mostly a `PageFoot`. */
  foot?: ReactNode
  ref?: Ref<ComponentRef<typeof ScrollView>>
}

/** What scrolls, and the buttons below it. In a flat window they scroll, too: they would leave no room for the rest. */
export function ScrollPage({ foot, contentContainerStyle, children, ...rest }: Props) {
  const { isFlat } = useAppWindow()
  const { space } = useTheme()
  const [room, setRoom] = useState(0)
  /** Of what stands in the page, without the room at its end. */
  const [length, setLength] = useState(0)
  // Below the last field there is so much room: while only that is out of sight, nobody has to scroll.
  const hasEdge = !!foot && !isFlat && room > 0 && length > room + space(3)
  /** At its end the page stands clear of the edge. */
  const paddingBottom = hasEdge ? space(2) : 0
  return (
    <>
      <ScrollView
        showsVerticalScrollIndicator={false}
        {...rest}
        onLayout={(event) => {
          setRoom(event.nativeEvent.layout.height)
          rest.onLayout?.(event)
        }}
        onContentSizeChange={(width, height) => {
          setLength(height - paddingBottom)
          rest.onContentSizeChange?.(width, height)
        }}
        contentContainerStyle={[styles.grow, { paddingBottom }]}
      >
        <View style={[styles.grow, contentContainerStyle]}>{children}</View>
        {isFlat && foot}
      </ScrollView>
      {hasEdge && <ScrollEdge />}
      {!isFlat && foot}
    </>
  )
}

const styles = StyleSheet.create({ grow: { flexGrow: 1 } })
