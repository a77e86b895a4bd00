import { StyleSheet } from 'react-native'
import type { StyleProp } from 'react-native'
import { isRightToLeft } from '../screen/direction'

/** In browsers, what holds the styles also names their classes, and gives what no class says. */
const read = StyleSheet as unknown as (
  styles: StyleProp<object>,
  options: { writingDirection: 'ltr' | 'rtl' },
) => [className: string, style?: object]

/** The styles as an element of the browser takes them. */
export function classesOf(...styles: readonly StyleProp<object>[]) {
  const [className, style] = read(styles, { writingDirection: isRightToLeft() ? 'rtl' : 'ltr' })
  return { className, style }
}
