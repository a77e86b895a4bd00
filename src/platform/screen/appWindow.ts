import { Dimensions, useWindowDimensions } from 'react-native'
import { appHeight, appWidth } from './phoneFrame'

/** Where something stands in the app's window, from its left top corner. */
export type WindowRect = Readonly<{ x: number; y: number; width: number; height: number }>

/** Anything drawn, as its `ref` gives it. */
export type Drawn = { measureInWindow: (use: (x: number, y: number, width: number, height: number) => void) => void }

/** In points. Lower windows, those of small phones, have no room for large pictures and rows of actions. */
const LOW = 740
/** In points. Where a phone lies on its side, or a browser enlarges the page, title and buttons would take all the room. */
const FLAT = 500

/** The room that the app has: all of a phone's screen, but only a column of a wide browser. */
export function useAppWindow() {
  const whole = useWindowDimensions()
  return { width: appWidth(whole), height: whole.height, isLow: whole.height < LOW, isFlat: appHeight(whole) < FLAT }
}

export const windowHeight = () => Dimensions.get('window').height

export function measure(view: Drawn) {
  const whole = Dimensions.get('window')
  const margin = (whole.width - appWidth(whole)) / 2
  return new Promise<WindowRect>((resolve) =>
    view.measureInWindow((x, y, width, height) => resolve({ x: x - margin, y, width, height })),
  )
}
