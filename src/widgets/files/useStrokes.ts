import { useRef, useState } from 'react'
import type { GestureResponderEvent, GestureResponderHandlers } from 'react-native'

const always = () => true

/** Turns the strokes of a finger into one path. */
export function useStrokes() {
  const [path, setPath] = useState('')
  /** The touch that moved last. There may be others, such as a thumb that rests on the pad. */
  const finger = useRef<number>(undefined)

  function draw({ nativeEvent }: GestureResponderEvent, isDown: boolean) {
    // Read now, since the values of the event change later.
    const { identifier, locationX, locationY } = nativeEvent
    const point = `${locationX.toFixed(1)} ${locationY.toFixed(1)}`
    // A single point would be invisible, so it gets a short line.
    const step = isDown || identifier !== finger.current ? `M${point}l0 0.1` : `L${point}`
    finger.current = identifier
    setPath((before) => before + step)
  }

  const touches: GestureResponderHandlers = {
    onStartShouldSetResponder: always,
    onResponderTerminationRequest: () => false,
    onResponderStart: (event) => draw(event, true),
    onResponderMove: (event) => draw(event, false),
  }
  return { path, touches }
}
