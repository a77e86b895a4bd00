/** The system takes letters that a font lacks from another one by itself, so the name is enough. */
export const fontStack = (name: string) => name
