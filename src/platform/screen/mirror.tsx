import type { ReactNode } from 'react'

/** Phones mirror their layout by themselves. */
export const Mirror = ({ children }: { children: ReactNode }) => children

/** The side where lines of text begin. Phones choose it by themselves. */
export const textStart = (): 'left' | 'right' | undefined => undefined

/** The side where lines of text end. Phones swap the sides by themselves if the layout runs from right to left. */
export const textEnd = (): 'left' | 'right' => 'right'
