import { disc, group, path, rect, together } from '../src/assets/drawing.ts'
import type { Drawing, DrawingLayer } from '../src/assets/drawing.ts'
import { coin, customer, icon, partner, person } from './kit.ts'
import type { Pictures } from './kit.ts'

/** A page of the first run: a phone with this screen, and pictures around it. The white area below is for text. */
const page = (screen: readonly DrawingLayer[], around: readonly DrawingLayer[]): Drawing => [
  390,
  844,
  rect(0, 0, 390, 844, 0, '.', 'g'),
  ...[290, 215, 140].map((radius) => disc(195, 366, radius, 'rgba(255,255,255,0.05)')),
  group(
    'rotate(-7 195 370)',
    rect(112, 198, 168, 344, 30, '.', 'w'),
    rect(121, 207, 150, 326, 22, '.', 't'),
    rect(173, 216, 46, 7, 3.5, '.', 'p'),
    ...screen,
  ),
  ...around,
  path('M0 724C90 676 300 676 390 724V844H0z', '.', 'w'),
]

const upper = [324, 258] as const
const lower = [70, 498] as const
type Spot = typeof upper | typeof lower

const iconAt = ([x, y]: Spot, name: string) => together(disc(x, y, 46, 'w'), icon(name, 'g', [x - 26, y - 26, 52], 4))
const personAt = ([x, y]: Spot) => together(disc(x, y, 46, 'w'), person(x, y, 'g'))

/** The way of the money from one person to the other. */
const dottedLine: DrawingLayer = (beneath) =>
  `${beneath}<path d="M68 438C48 236 128 118 224 126C280 130 314 160 324 200" stroke="#fff" stroke-width="4" stroke-dasharray="0 13"/>`

const balance = together(
  rect(136, 242, 120, 74, 14, '.', 'g'),
  rect(150, 258, 44, 8, 4, '.', 'b'),
  rect(150, 278, 86, 16, 8, '.', 'w'),
)

const paid = [
  balance,
  disc(196, 386, 38, 'g'),
  path('M179 387l12 12l23-24', 'w', '.', 8),
  rect(151, 446, 90, 12, 6, '.', 'p'),
  rect(166, 468, 60, 10, 5, '.', 'p'),
]

const scanned = [
  icon('qrcode', 'gggggggbbbbbb', [142, 282, 108], 7),
  icon('scan', '.pppp', [112, 252, 168], 7),
  rect(151, 446, 90, 12, 6, '.', 'p'),
]

const earned = [
  balance,
  rect(138, 422, 22, 40, 6, '.', 'p'),
  rect(169, 396, 22, 66, 6, '.', 'p'),
  rect(200, 410, 22, 52, 6, '.', 'p'),
  rect(231, 366, 22, 96, 6, '.', 'g'),
  rect(136, 478, 120, 10, 5, '.', 'p'),
]

const services = (names: readonly string[]) => [
  balance,
  ...names.map((name, index) => {
    const [x, y] = [139 + (index % 2) * 60, 334 + Math.floor(index / 2) * 62]
    return together(rect(x, y, 54, 54, 12, '.', 'w'), icon(name, 'gb', [x + 9, y + 9, 36], 2.8))
  }),
]

const customers = [
  page(paid, [dottedLine, personAt(upper), personAt(lower), coin(134, 158), coin(330, 436, 0.7)]),
  page(scanned, [iconAt(upper, 'building-store'), iconAt(lower, 'shopping-bag'), coin(96, 176, 0.8), coin(326, 446)]),
  page(services(['bulb', 'wifi', 'device-mobile', 'droplet']), [
    iconAt(upper, 'receipt'),
    iconAt(lower, 'gift'),
    coin(100, 186),
    coin(326, 446, 0.7),
  ]),
]

const partners = [
  page(paid, [dottedLine, iconAt(upper, 'building-store'), personAt(lower), coin(134, 158), coin(330, 436, 0.7)]),
  page(earned, [iconAt(upper, 'cash-banknote'), iconAt(lower, 'building-bank'), coin(96, 176, 0.8), coin(326, 446)]),
  page(services(['user-plus', 'cash-banknote', 'receipt', 'device-mobile']), [
    personAt(upper),
    iconAt(lower, 'percentage'),
    coin(100, 186),
    coin(326, 446, 0.7),
  ]),
]

export const banners: Pictures = Object.fromEntries([
  ...customers.map((drawing, index) => [`introBanner/introBanner${index + 1}`, { drawing, palette: customer }]),
  ...partners.map((drawing, index) => [`introBanner/introBanner${index + 1}_partner`, { drawing, palette: partner }]),
])
