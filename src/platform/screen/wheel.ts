import type { ViewProps } from 'react-native'

/** For a view that a mouse's wheel makes larger or smaller. Phones have none. */
export const forWheel = (_turn: (isUp: boolean) => void): ViewProps => ({})
