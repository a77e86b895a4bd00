/*
 * Makes a square logo for a key: a motif if the key has one, otherwise one to four letters from
 * its name. The background is computed from the name alone, so a name keeps its colour from run to
 * run, and keys that nameOf shortens to the same name look alike unless one has a motif.
 */
import { lines, rect, textLayer } from '../src/assets/drawing.ts'
import type { DrawingLayer } from '../src/assets/drawing.ts'
import { linesOf } from './iconSets.ts'
import type { Picture } from './kit.ts'

/** White letters can be read on each. */
const grounds = [
  '#b3261e',
  '#a3490b',
  '#7a5c00',
  '#3c7a1f',
  '#0b7a57',
  '#00727f',
  '#1565a9',
  '#3f51b5',
  '#6b3fa0',
  '#99307f',
  '#a82a5a',
  '#5d6470',
]

const lantern = ['M12 2v3M9 5h6M9 19h6M12 19v3', 'M9 5c-5 3-5 11 0 14M15 5c5 3 5 11 0 14M12 5v14']

/**
 * Looked up by the whole key, with its "ic_", before any ending is taken off.
 */
const motifs: Record<string, readonly string[]> = {
  ic_balloon: linesOf('balloon'),
  ic_campaign: linesOf('speakerphone'),
  ic_candle: linesOf('candle'),
  ic_celebrate_newyear: linesOf('lucide/party-popper'),
  ic_driving_license: linesOf('steering-wheel'),
  ic_early_pay: linesOf('calendar-dollar'),
  ic_halloween: linesOf('pumpkin-scary'),
  ic_halloween_2: linesOf('ghost-2'),
  ic_hot_air_balloon: linesOf('air-balloon'),
  ic_lantern: lantern,
  ic_nrc: linesOf('id'),
  ic_old_nrc: linesOf('id-badge-2'),
  ic_passport: linesOf('lucide/book-user'),
  ic_spinthewheel: linesOf('wheel'),
}

/** Several logos belong to one name. */
export const nameOf = (key: string) => key.replace(/^ic_/, '').replace(/(_?(full|mini|new|logo|com|limited))+$/i, '')

/** Names that would get the same letters and background as another one, with their words separated. */
const spelled: Readonly<Record<string, string>> = { spbakerylivecales: 'sp_bakery' }

/**
 * Two words give their first letters, so "sp_bakery" becomes "SB". A single word of up to four
 * letters is shown whole in capitals, and a longer one is cut to two letters, as "orange" to "Or".
 * A change from small to capital letter also separates words.
 */
function initials(name: string) {
  const [first = '', second] = name
    .replace(/([a-z])([A-Z])/g, '$1_$2')
    .split('_')
    .filter((word) => word !== 'The')
  if (second) return (first.slice(0, 1) + second.slice(0, 1)).toUpperCase()
  return first.length <= 4 ? first.toUpperCase() : first.slice(0, 1).toUpperCase() + first.slice(1, 2)
}

/**
 * The remainder keeps the sum small at every step. For "ab" it goes from 7 to 314 to 9832, and
 * 9832 % 12 = 4 selects '#0b7a57'. Adding, removing or moving a background changes the colours of
 * existing logos.
 */
const groundOf = (name: string) => {
  const sum = Array.from(name).reduce((total, letter) => (total * 31 + letter.charCodeAt(0)) % 9973, 7)
  return grounds[sum % grounds.length] ?? ''
}

/** A placeholder until the company's own logo is available. */
export function logo(key: string): Picture {
  const motif = motifs[key]
  const name = nameOf(key)
  const letters = initials(spelled[name] ?? name)
  const inside: DrawingLayer = motif
    ? lines(motif, '#ffffff', [9, 9, 30], 2.4)
    : textLayer(24, letters.length > 3 ? 29.4 : 31, [24, 24, 20, 17, 14][letters.length] ?? 14, letters, '#ffffff')
  return { drawing: [48, 48, rect(0, 0, 48, 48, 11, '.', groundOf(name)), inside] }
}
