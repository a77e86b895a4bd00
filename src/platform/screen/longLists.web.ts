import * as reactNative from 'react-native'

// Only the browser's twin of React Native still has it.
const { InteractionManager } = reactNative as unknown as {
  InteractionManager: { setDeadline: (milliseconds: number) => void }
}

// Long lists draw their next rows when the browser is idle. After a turn of the mouse wheel it isn't for seconds, if
// anything moves on the page, such as waiting dots. With a deadline they use a timer instead.
InteractionManager.setDeadline(16)
