import type { ReactNode } from 'react'

/** How much of the window's width the app takes. */
export const appWidth = (window: Readonly<{ width: number; height: number }>) => window.width

/** How high the app is. */
export const appHeight = (window: Readonly<{ height: number }>) => window.height

/** On a phone or a tablet the app has the whole screen. */
export const PhoneFrame = ({ children }: { isNight: boolean; children: ReactNode }) => children
