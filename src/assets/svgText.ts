import type { SvgKey } from './svgs'

/** Colours that the theme gives to an icon: the main and the second one. */
export type IconColours = Readonly<{ a: string; b: string }>

/** The SVG text of an icon. Without colours, as an exported document shows it. */
export const svgText = (_key: SvgKey | undefined, { a }: IconColours = { a: '#00b5ce', b: '#414042' }) =>
  `<svg xmlns="http://www.w3.org/2000/svg" width="32" height="32" viewBox="0 0 32 32"><text x="10" y="23" font-family="sans-serif" font-size="24" font-weight="bold" fill="${a}">?</text></svg>`
