/** Use this between two presses of a button, which ignores a second press right after the first one. */
export const pause = () => new Promise((resolve) => setTimeout(resolve, 350))
