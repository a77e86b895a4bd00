import { useRef, useState } from 'react'
import type { ComponentRef } from 'react'
import { View } from 'react-native'
import type { Pressable } from 'react-native'
import { isRightToLeft } from '../platform/direction'
import { SideScroll } from './SideScroll'
import { TextView } from './TextView'
import { TouchableButton } from './TouchableButton'
import { useTheme } from './theme'

type Props = {
  titles: readonly string[]
  current: number
  onChoose: (index: number) => void
  /** How many tabs share the width. */
  numOfItems: number
}

/** Names of pages. A keyboard reaches the current one, and the others from there by arrow keys. */
export function TabStrip({ titles, current, onChoose, numOfItems }: Props) {
  const { inks, space, touch } = useTheme()
  const [width, setWidth] = useState(0)
  const tabs = useRef<(ComponentRef<typeof Pressable> | null)[]>([])

  function pressKey(key: string) {
    const forward = isRightToLeft() ? 'ArrowLeft' : 'ArrowRight'
    const back = isRightToLeft() ? 'ArrowRight' : 'ArrowLeft'
    const next = { [forward]: current + 1, [back]: current - 1, Home: 0, End: titles.length - 1 }[key]
    if (next === undefined || !titles[next]) return
    onChoose(next)
    tabs.current[next]?.focus()
  }

  return (
    <View
      role="tablist"
      onLayout={({ nativeEvent }) => setWidth(nativeEvent.layout.width)}
      onKeyDown={({ nativeEvent }) => pressKey(nativeEvent.key)}
      style={{ borderBottomWidth: 1, borderColor: inks.line }}
    >
      <SideScroll current={current}>
        {titles.map((title, index) => {
          const isSelected = index === current
          return (
            <TouchableButton
              key={title}
              ref={(tab) => {
                tabs.current[index] = tab
              }}
              role="tab"
              label={title}
              aria-selected={isSelected}
              tabIndex={isSelected ? 0 : -1}
              testLabel={`btn${title}`}
              onPress={() => onChoose(index)}
              style={{
                minWidth: width / numOfItems,
                minHeight: touch,
                paddingHorizontal: space(1),
                borderRadius: 0,
                borderBottomWidth: 2,
                borderColor: isSelected ? inks.tone : 'transparent',
              }}
            >
              <TextView
                weight="semibold"
                ink={isSelected ? 'tone' : 'quiet'}
                numberOfLines={1}
                style={{ textAlign: 'center' }}
              >
                {title}
              </TextView>
            </TouchableButton>
          )
        })}
      </SideScroll>
    </View>
  )
}
