import type { ComponentRef, ReactNode, Ref } from 'react'
import { ScrollView, StyleSheet, View } from 'react-native'
import type { ScrollViewProps } from 'react-native'
import { useAppWindow } from '@/platform/screen/appWindow'

type Props = ScrollViewProps & {
  /** The buttons of the page, mostly a `PageFoot`. */
  foot?: ReactNode
  ref?: Ref<ComponentRef<typeof ScrollView>>
}

/** What scrolls, and the buttons below it. In a flat window they scroll, too: they would leave no room for the rest. */
export function ScrollPage({ foot, contentContainerStyle, children, ...rest }: Props) {
  const { isFlat } = useAppWindow()
  return (
    <>
      <ScrollView showsVerticalScrollIndicator={false} {...rest} contentContainerStyle={styles.grow}>
        <View style={[styles.grow, contentContainerStyle]}>{children}</View>
        {isFlat && foot}
      </ScrollView>
      {!isFlat && foot}
    </>
  )
}

const styles = StyleSheet.create({ grow: { flexGrow: 1 } })
