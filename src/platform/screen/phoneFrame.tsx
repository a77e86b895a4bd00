import type { ReactNode } from 'react'

/** The width of the app in the window. */
export const appWidth = (window: Readonly<{ width: number; height: number }>) => window.width

/** The height of the app. */ export const appHeight = (window: Readonly<{ height: number }>) => window.height

/** On a phone or a tablet the app has the whole screen. */
export const PhoneFrame = ({ children }: { isNight: boolean; children: ReactNode }) => children
