/** How the system is asked for a font. It finds letters that the font lacks by itself. */
export const fontStack = (name: string) => name
