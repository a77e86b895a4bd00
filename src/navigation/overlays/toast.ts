import { createValue } from '../value'

export type Toast = Readonly<{ text: string; duration: number }>

/** The newest message. Each one is a new object, so that the same text can appear again. */
export const toast = createValue<Toast | undefined>(undefined)

/** A short message that takes no touches. Its time is in milliseconds. */
export const showToast = (text = '', duration = 3000) => toast.set({ text, duration })
