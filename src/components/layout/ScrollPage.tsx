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
  /** The colour of the page, if it isn't the usual one. */
  ground?: string
  ref?: Ref<ComponentRef<typeof ScrollView>>
}

/** Scrolling content with buttons below. In a low window, the buttons scroll, too, since they would fill the screen. */
export function ScrollPage({ foot, ground, contentContainerStyle, children, ...rest }: Props) {
  const { isFlat } = useAppWindow()
  const { space } = useTheme()
  const [viewHeight, setViewHeight] = useState(0)
  /** Without the padding at its end. */
  const [contentHeight, setContentHeight] = useState(0)
  // The space below the last field is this high. If only that is hidden, the user doesn't have to scroll.
  const hasEdge = !!foot && !isFlat && viewHeight > 0 && contentHeight > viewHeight + space(3)
  /** Keeps the end of the page away from the edge. */
  const paddingBottom = hasEdge ? space(2) : 0
  return (
    <>
      <ScrollView
        showsVerticalScrollIndicator={false}
        {...rest}
        onLayout={(event) => {
          setViewHeight(event.nativeEvent.layout.height)
          rest.onLayout?.(event)
        }}
        onContentSizeChange={(width, height) => {
          setContentHeight(height - paddingBottom)
          rest.onContentSizeChange?.(width, height)
        }}
        contentContainerStyle={[styles.grow, { paddingBottom }]}
      >
        <View style={[styles.grow, contentContainerStyle]}>{children}</View>
        {isFlat && foot}
      </ScrollView>
      {hasEdge && <ScrollEdge ground={ground} />}
      {!isFlat && foot}
    </>
  )
}

const styles = StyleSheet.create({ grow: { flexGrow: 1 } })
