/** Colours by letter. Drawings use the letters, so one drawing works with several palettes. */
export type Palette = Readonly<Record<string, string>>

/** a: main, b: second, c: light fill, d: deep, w: white. */
export const iconPalettes = {
  customer: { a: '#ec008c', b: '#ff7ac9', c: '#ff7ac9', d: '#ec0b8c', w: '#fff' },
  partner: { a: '#65b448', b: '#65b448', c: '#f9f9f9', d: '#65b448', w: '#fff' },
  /** On the screen, a and b are the theme's colours. These ones are for exported documents. */
  theme: { a: '#00b5ce', b: '#414042', w: '#fff' },
  grey: { a: '#b2b2b2', b: '#b2b2b2', c: '#f9f9f9', w: '#fff' },
  white: { a: '#fff', b: '#fff' },
  /** For drawings that contain colours instead of letters. */
  own: {},
} satisfies Record<string, Palette>
