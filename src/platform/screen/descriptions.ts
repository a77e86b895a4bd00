/** Whether an input can name another line that a screen reader reads with it. */
export const hasDescriptions: boolean = false
