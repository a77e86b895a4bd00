import { useState } from 'react'
import type { GestureResponderEvent, GestureResponderHandlers } from 'react-native'

const always = () => true

/** What a finger draws, as one path. */
export function useStrokes() {
  const [path, setPath] = useState('')
  /** Read at once: the event goes on to the next place. */
  function add(command: string, { nativeEvent: { locationX, locationY } }: GestureResponderEvent, more = '') {
    const step = `${command}${locationX.toFixed(1)} ${locationY.toFixed(1)}${more}`
    setPath((before) => before + step)
  }
  const touches: GestureResponderHandlers = {
    onStartShouldSetResponder: always,
    onResponderTerminationRequest: () => false,
    // A point alone has no length, and would not show.
    onResponderGrant: (event) => add('M', event, 'l0 0.1'),
    onResponderMove: (event) => add('L', event),
  }
  return { path, touches }
}
