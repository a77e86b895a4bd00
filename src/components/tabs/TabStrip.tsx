import { useState } from 'react'
import type { ReactNode } from 'react'
import { View } from 'react-native'
import { SideScroll } from '../layout/SideScroll'
import { TextView } from '../text/TextView'
import { TouchableButton } from '../buttons/TouchableButton'
import { useTheme } from '../theme'
import { useTabs } from './useTabs'

const Rows = ({ children }: { children: ReactNode }) => (
  <View style={{ flexDirection: 'row', flexWrap: 'wrap' }}>{children}</View>
)

type Props = {
  titles: readonly string[]
  current: number
  onChoose: (index: number) => void
  /** How many tabs share the width. */
  numOfItems: number
  /** Draws further tabs below. Otherwise, the user scrolls to them. */
  hasRows?: boolean
  /** Begins the test labels of the titles. */
  testPrefix?: string
}

/** Tabs for pages. The Tab key reaches the current one, and arrow keys move to the others. */
export function TabStrip({ titles, current, onChoose, numOfItems, hasRows = false, testPrefix = 'tv' }: Props) {
  const { uiColors, space, touch } = useTheme()
  const [width, setWidth] = useState(0)
  const { list, tab } = useTabs(titles, current, onChoose)
  const Strip = hasRows ? Rows : SideScroll

  return (
    <View
      {...list}
      onLayout={({ nativeEvent }) => setWidth(nativeEvent.layout.width)}
      style={{ borderBottomWidth: 1, borderColor: uiColors.divider }}
    >
      <Strip current={current}>
        {titles.map((title, index) => {
          const isSelected = index === current
          return (
            <TouchableButton
              key={index}
              {...tab(index)}
              style={{
                minWidth: Math.floor(width / numOfItems),
                maxWidth: hasRows ? '100%' : undefined,
                minHeight: touch,
                paddingHorizontal: space(1),
                borderRadius: 0,
                borderBottomWidth: 2,
                borderColor: isSelected ? uiColors.accentText : 'transparent',
              }}
            >
              <TextView
                isWording
                weight="semibold"
                color={isSelected ? 'accentText' : 'textMuted'}
                numberOfLines={hasRows ? undefined : 1}
                style={{ textAlign: 'center' }}
                testLabel={testPrefix + title}
              >
                {title}
              </TextView>
            </TouchableButton>
          )
        })}
      </Strip>
    </View>
  )
}
