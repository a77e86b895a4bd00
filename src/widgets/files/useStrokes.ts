import { useRef, useState } from 'react'
import type { GestureResponderEvent, GestureResponderHandlers } from 'react-native'

const always = () => true

/** What a finger draws, as one path. */
export function useStrokes() {
  const [path, setPath] = useState('')
  /** The one that moved last: the hand that holds the phone may rest on the pad, too. */
  const finger = useRef<number>(undefined)

  function draw({ nativeEvent }: GestureResponderEvent, isDown: boolean) {
    // Read at once: the event goes on to the next place.
    const { identifier, locationX, locationY } = nativeEvent
    const point = `${locationX.toFixed(1)} ${locationY.toFixed(1)}`
    // A point alone has no length, and would not show.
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
