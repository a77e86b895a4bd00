import type { ReactNode } from 'react'

/** Phones mirror their layout by themselves. */
export const Mirror = ({ children }: { children: ReactNode }) => children

/** Where lines of text begin; phones know. */
export const textStart = (): 'left' | 'right' | undefined => undefined

/** Where lines of text end. Phones change the sides by themselves. */
export const textEnd = (): 'left' | 'right' => 'right'
