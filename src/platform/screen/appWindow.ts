import { Dimensions, useWindowDimensions } from 'react-native'
import { appHeight, appWidth } from './phoneFrame'

/** Position and size in the app's window, from its top left corner. */
export type WindowRect = Readonly<{ x: number; y: number; width: number; height: number }>

/** A view, as its `ref` gives it. */
export type Drawn = { measureInWindow: (use: (x: number, y: number, width: number, height: number) => void) => void }

/** In points. Lower windows, as on small phones, have no space for large pictures and rows of actions. */
const LOW = 740
/** In points. In lower windows, as in landscape or in a zoomed browser, title and buttons would fill the screen. */
const FLAT = 500

/** The size of the app, which fills a phone's screen, but only a column of a wide browser window. */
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
