import type { ViewProps } from 'react-native'

/** For a view that the user can zoom with the mouse wheel. Phones have none. */
export const forWheel = (_turn: (isUp: boolean) => void): ViewProps => ({})
