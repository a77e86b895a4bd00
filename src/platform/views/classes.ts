import { StyleSheet } from 'react-native'
import type { StyleProp } from 'react-native'
import { isRightToLeft } from '../screen/direction'

/** In browsers, `StyleSheet` is also a function. It gives the class names of styles, and a style for the rest. */
const read = StyleSheet as unknown as (
  styles: StyleProp<object>,
  options: { writingDirection: 'ltr' | 'rtl' },
) => [className: string, style?: object]

/** Turns styles into attributes of an HTML element. */
export function classesOf(...styles: readonly StyleProp<object>[]) {
  const [className, style] = read(styles, { writingDirection: isRightToLeft() ? 'rtl' : 'ltr' })
  return { className, style }
}
