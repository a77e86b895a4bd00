import { View } from 'react-native'
import { TextView } from '../text/TextView'
import { useTheme } from '../theme'
import { Ring } from './Ring'
import { ringNames } from './ringNames'
import type { DrawnProps } from './shares'

const justify = { above: 'flex-end', below: 'flex-start', beside: 'center' } as const

/** A thin ring with the names of its slices round it. */
export function NamedRing(props: DrawnProps) {
  const { size, space, tallLines } = useTheme()
  const side = size(150)
  // The height of two lines in any language.
  const height = 2 * tallLines.caption
  const middle = side / 2 + height + space(1)
  const names = ringNames(props.items, side / 2 + space(1), height)
  return (
    // The ring isn't mirrored in any language, so neither are its names.
    <View style={{ direction: 'ltr', height: 2 * middle, alignItems: 'center', justifyContent: 'center' }}>
      <View style={{ width: side }}>
        <Ring {...props} hole={0.85} />
      </View>
      {names.map(({ index, x, top, placement }) => {
        const isMiddle = Math.abs(x) < 1
        const isRight = x > 0
        const place = isMiddle
          ? { left: 0, right: 0 }
          : isRight
            ? { left: '50%', right: 0, marginLeft: x }
            : { left: 0, right: '50%', marginRight: -x }
        return (
          <View
            key={index}
            style={{ position: 'absolute', top: middle + top, height, justifyContent: justify[placement], ...place }}
          >
            <TextView
              kind="caption"
              weight="bold"
              numberOfLines={2}
              style={{ textAlign: isMiddle ? 'center' : isRight ? 'left' : 'right' }}
            >
              {props.items[index]?.label}
            </TextView>
          </View>
        )
      })}
    </View>
  )
}
