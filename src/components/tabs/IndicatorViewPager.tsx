import { Children } from 'react'
import type { ReactNode } from 'react'
import { View } from 'react-native'
import type { StyleProp, ViewStyle } from 'react-native'
import { SideScroll } from '../layout/SideScroll'
import { TabStrip } from './TabStrip'

type Props = {
  /** The visible page, from 0. */
  page: number
  /** Called when a swipe or a tab opens this page. */
  onPageScroll: (page: number) => void
  /** The names of the pages. With them, there are tabs above. */
  titles?: readonly string[]
  /** How many tabs share the width; more of them scroll. */
  numOfItems?: number
  style?: StyleProp<ViewStyle>
  children: ReactNode
}

/** Pages side by side, between which the user swipes. */
export function IndicatorViewPager({ page, onPageScroll, titles = [], numOfItems = 5, style, children }: Props) {
  return (
    <View style={[{ flexGrow: 1, flexShrink: 1 }, style]}>
      {titles.length > 0 && <TabStrip titles={titles} current={page} onChoose={onPageScroll} numOfItems={numOfItems} />}
      <SideScroll isPaged current={page} onSwipe={onPageScroll}>
        {Children.map(children, (child, index) => (
          <View role={titles[index] ? 'tabpanel' : undefined} aria-label={titles[index]} style={{ flex: 1 }}>
            {child}
          </View>
        ))}
      </SideScroll>
    </View>
  )
}
