/** A second press of the same button right after the first does nothing. */
export const pause = () => new Promise((resolve) => setTimeout(resolve, 350))
