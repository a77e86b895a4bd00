import { forced } from './css'
import type { Rules } from './css'

export type PageLook = {
  background: string
  color: string
  accent: string
  /** The name of the regular font, and the rules that load it. */
  font: string
  fontCss: string
  /** Text sizes. */
  small: number
  smallest: number
  /** As a multiple of the text size. */
  lineHeight: number
}

export const everyPage = ({ background, color, accent, font, small, lineHeight }: PageLook): Rules => ({
  body: {
    margin: '0',
    display: 'flow-root', // otherwise, the margins of the first and last lines don't count in its height
    background,
    color,
    'font-family': `${font}, sans-serif`,
    'font-size': small,
    'line-height': String(lineHeight),
    'overflow-wrap': 'break-word',
  },
  // English text on a page from right to left keeps the order of its full stops and phone numbers.
  '[dir=rtl] body': { 'text-align': 'right' },
  'p,h1,h2,h3,h4,h5,h6,li,td,th,div,a': { 'unicode-bidi': 'plaintext' },
  a: { color: accent },
  img: { 'max-width': '100%' },
  '.font-cls': { 'font-family': `${font}, sans-serif`, color },
  '.font-bold': { 'font-weight': 'bold' },
  li: { width: '98%', 'margin-left': 3 },
})

/**
 * The app makes the view as high as its page. Whole web pages are often as high as their window, which has no height before
 * that, so their text would never be visible.
 */
const ownHeight: Rules = { 'html,body': forced({ height: 'auto' }) }

/** The views round the page have their own margins. */
export const contentRules: Rules = {
  ...ownHeight,
  '.text>:first-child': { 'margin-top': '0' },
  '.text>:last-child': { 'margin-bottom': '0' },
}

const orange = forced({ background: 'orange', color: '#fff', border: '0', 'border-radius': '0' })
const screenful = {
  ...forced({ 'padding-top': 90, 'padding-bottom': 90 }),
  position: 'relative',
  width: '100vw',
  height: '100vh',
}

/** For the classes that the bank's slides use. */
export const landingRules: Rules = {
  '.client-images': forced({ 'padding-top': '4vh', 'padding-bottom': '4vh' }),
  '.bg-light': screenful,
  '.bg-custom': { background: '#13ce67', ...screenful },
  '.btn': {
    display: 'inline-block',
    'font-weight': '400',
    'text-align': 'center',
    'white-space': 'nowrap',
    'vertical-align': 'middle',
    'user-select': 'none',
    border: '1px solid transparent',
    padding: '0.375rem 0.75rem',
    'font-size': '1rem',
    'line-height': '1.5',
    'border-radius': '0.25rem',
    transition: 'color 0.15s, background-color 0.15s, border-color 0.15s, box-shadow 0.15s',
  },
  '.orange-btn': {
    ...orange,
    ...forced({ 'text-transform': 'inherit', 'font-family': 'inherit', 'font-size': 17 }),
  },
  '.pt-3,.py-3': forced({ 'padding-top': '1rem' }),
}

/** For the classes that the bank's support page uses. */
export const supportRules = ({ font, color, accent }: PageLook): Rules => {
  const family = { 'font-family': `${font}, sans-serif` }
  return {
    ...ownHeight,
    '.support_area': { ...family, padding: '10px 0', 'text-align': 'center', 'font-size': '12pt' },
    '.image_main_area': { 'margin-bottom': 35 },
    '.icon_main_area': { 'margin-bottom': 30 },
    // Makes phone numbers and addresses high enough for a finger.
    '.icon_main_area a': { display: 'inline-flex', 'align-items': 'center', 'min-height': 44 },
    p: { ...family, color, 'margin-bottom': '0', 'font-size': '9pt' },
    '.main_tlt': { ...family, color: accent, 'margin-bottom': '0', 'font-size': '13pt' },
    '.sb_tlt': { ...family, color: accent, 'font-weight': 'bold', 'font-size': '10pt' },
    '.image_area': { 'text-align': 'center', display: 'block', 'padding-bottom': '1rem' },
    '.icon_area span': {
      width: 65,
      height: 65,
      'border-radius': '50%',
      background: '#ebe9e9',
      'line-height': '2.2',
      display: 'inline-block',
      'font-size': 30,
      color: accent,
    },
  }
}
