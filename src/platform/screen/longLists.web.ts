import * as reactNative from 'react-native'

// Missing in React Native's types: only its version for browsers still has it.
const { InteractionManager } = reactNative as unknown as {
  InteractionManager: { setDeadline: (milliseconds: number) => void }
}

// Long lists draw their next rows when the browser is idle. While something moves on the page, such as waiting dots, it
// isn't idle for seconds after a turn of the mouse wheel. With a deadline, the lists use a timer instead.
InteractionManager.setDeadline(16)
