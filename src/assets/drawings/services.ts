import { disc, erase, group, lines, outline, path, rect, ring, solid, textLayer, together } from '../drawing'
import type { DrawingLayer } from '../drawing'
import { badge, bank, coin, halfNote, hand, pullHandle, rising } from './parts'
import type { Drawings } from './table'

const plumes = 'M18 25L4.5 21M18 25L7.5 10M18 25L18 5.5M18 25L28.5 10M18 25L31.5 21'
const eyes = 'M5.5 21.3h.01M8.5 11h.01M18 6.5h.01M27.5 11h.01M30.5 21.3h.01'

const scannedCode = (color: string) =>
  together(
    outline('lucide/scan', color, [-3, -3, 42], 2.25),
    rect(9, 9, 6.5, 6.5, 1, color, '.', 2.25),
    rect(20.5, 9, 6.5, 6.5, 1, color, '.', 2.25),
    rect(9, 20.5, 6.5, 6.5, 1, color, '.', 2.25),
    path('M20.5 20.5h2.6M27 20.5h.01M20.5 24.3v2.7M24.2 27H27v-3', color, '.', 2.25),
  )

const card = together(path('M2.5 14h31', 'a'), rect(2, 6.5, 32, 23, 4, 'b'))

const mobile = together(rect(5, 2, 20, 32, 5, 'b', 'w'), disc(15, 29, 1.7, 'd'))

/** A wallet, whose flap is behind its pocket. */
const wallet = (edge: string, flap = '.', pocket = '.') =>
  together(
    path('M6 14V12a3 3 0 0 1 2.2-2.9L25 4a3 3 0 0 1 3.8 2.9V14z', edge, flap),
    erase(rect(2.5, 12.5, 31, 20, 5, '.', 'a')),
    rect(2.5, 12.5, 31, 20, 5, edge, pocket),
    disc(26.5, 22.5, 2.5, 'a'),
  )

const pie = group('matrix(-1 0 0 1 36 0)', outline('chart-pie', 'ab', [-1, -1, 38], 2.25, 'c'))

/** Colours of the scan button: light from above, and its shadow. */
const shades: DrawingLayer = (beneath) =>
  [
    `${beneath}<defs><linearGradient id="light" x1="0" y1="0" x2="0" y2="1">`,
    '<stop offset="0" stop-color="#ff7ac9"/><stop offset="1" stop-color="#ec008c"/></linearGradient>',
    '<radialGradient id="shadow"><stop offset="0.6" stop-opacity="0.2"/><stop offset="0.75" stop-opacity="0.06"/>',
    '<stop offset="1" stop-opacity="0"/></radialGradient></defs>',
  ].join('')

/** The sea, across the canvas. */
const wave = (y: number, line = 2.5) =>
  path(`M3 ${y}c3.7 0 3.7-2 7.5-2s3.7 2 7.5 2s3.7-2 7.5-2s3.7 2 7.5 2`, 'a', '.', line)

/** The holes in a strip of film. */
const perforation = 'M6 11h.01M6 18h.01M6 25h.01M30 11h.01M30 18h.01M30 25h.01'

/** A sheet whose upper right corner is folded over. */
const foldedSheet = together(outline('lucide/file', '.b', [1, 1, 34]), outline('lucide/file', 'a.', [1, 1, 34]))

/** Services of customers and partners, in the colours of their build. */
export const services = {
  peacock: [
    36,
    36,
    disc(18, 24, 9, '#0062b0'),
    path(plumes, '#56ab33', '.', 9),
    path(plumes, '#0062b0', '.', 6.5),
    path(eyes, '#67b032', '.', 5),
    path(eyes, '#ffe500', '.', 2.5),
    disc(18, 16.5, 2.8, '#fff'),
    path('M16.5 17h3c0 4 4.5 5.5 4.5 10c0 3.5-2.5 5.5-6 5.5s-6-2-6-5.5c0-4.5 4.5-6 4.5-10z', '.', '#fff'),
    path('M16 30h4', '#8f8f8e', '.', 2),
  ],
  lifeBuoy: [
    26,
    26,
    ...[45, 135, 225, 315].map((turn) => group(`rotate(${turn} 13 13)`, path('M10.5 9V3M15.5 9V3', 'a', '.', 1.8))),
    ring(13, 13, 10.9, 'b', '.', 2.2),
    ring(13, 13, 4.6, 'b', '.', 2),
  ],
  pocketWallet: [
    36,
    36,
    rect(2.5, 6.5, 31, 24, 5, 'b', 'w'),
    path('M2.5 15v-3.5a5 5 0 0 1 5-5h21a5 5 0 0 1 5 5V15z', 'b', 'a'),
    rect(22, 18.5, 11.5, 7, 3, 'b'),
  ],
  qrInFrame: [36, 36, scannedCode('a')],
  leafOverHand: [
    36,
    36,
    hand,
    path('M12 17C11 7 18 2 30 2C30 12 24 18 12 17z', 'a', 'c'),
    path('M10 19.5C13 14 17 11 22 8.5', 'b'),
  ],
  book: [
    36,
    36,
    group('matrix(1 0 0 -1 0 36)', outline('lucide/book-text', 'a..', [1, 1, 34])),
    path('M13.5 16h9', 'b', '.', 4),
    path('M13 22.5h10.5M13 27h6', 'b', '.', 2),
  ],
  film: [
    36,
    36,
    path('M6 7v22M30 7v22', 'a', '.', 7),
    rect(2.5, 4.5, 31, 27, 4, 'a'),
    erase(path(perforation, 'a', '.', 3)),
    path(perforation, 'c', '.', 3),
    path('M14.5 12v12l8.5-6z', 'a', 'c'),
  ],
  gamepad: [
    36,
    36,
    outline('lucide/gamepad-2', '....b', [0, 0, 36], 2.25, '....b'),
    erase(path('M0 0h36v19l-9 5H9l-9-5z', '.', 'a')),
    outline('lucide/gamepad-2', 'bb..a', [0, 0, 36]),
    path(
      'M23.9 10.4h2.2v2.2h-2.2zM23.9 16.4h2.2v2.2h-2.2zM20.9 13.4h2.2v2.2h-2.2zM26.9 13.4h2.2v2.2h-2.2z',
      'b',
      'b',
      0.5,
    ),
  ],
  heartPulse: [
    36,
    36,
    outline('lucide/heart', 'b', [0, 1, 34]),
    erase(path('M14 18h20', 'a', '.', 5)),
    path('M14 18h3l2.5-5l3.5 9l2.5-4h9', 'a'),
  ],
  shield: [36, 36, outline('lucide/shield-check', 'ab', [1, 1, 34])],
  wifi: [36, 36, outline('lucide/wifi', '.aaa', [0, 0, 36], 2.5), disc(18, 30, 2.2, 'b')],
  moneyBagOverHand: [
    36,
    36,
    hand,
    path('M18.4 6.6l-1.8-4.3c1.5.7 3 .5 4.4-.5c1.4 1 2.9 1.2 4.4.5l-1.8 4.3z', 'a', 'c', 1.8),
    path(
      'M18.4 6.6h5.2C27.5 8.5 29.5 11 29.5 13.6C29.5 17 26 18.4 21 18.4S12.5 17 12.5 13.6C12.5 11 14.5 8.5 18.4 6.6z',
      'a',
      'c',
    ),
  ],
  ship: [
    36,
    36,
    path('M18 3v2', 'a', '.', 4.5),
    outline('lucide/ship', '..b..', [1, 1, 34]),
    erase(path('M4.5 19L18 13.5L31.5 19C31 23 30 26 27.5 30h-19C6 26 5 23 4.5 19z', 'a', 'a', 4)),
    path('M5.5 19.5L18 14.8L30.5 19.5C30.2 23.5 29 26.5 26.8 29.5H9.2C7 26.5 5.8 23.5 5.5 19.5z', 'b', 'b', 2),
    erase(wave(31, 6)),
    wave(32.5),
  ],
  rentSign: [
    36,
    36,
    path('M16 6.5L9 15M20 6.5L27 15', 'b'),
    ring(18, 4.5, 2.5, 'a'),
    rect(1.5, 15, 33, 17, 3.5, 'b'),
    textLayer(18, 26.4, 8.2, 'R E N T', 'a'),
  ],
  shoppingBag: [36, 36, rect(9, 11.5, 18, 22, 3, 'b'), path('M13.5 17.5v-10a4.5 4.5 0 0 1 9 0v10', 'a')],
  carton: [
    36,
    36,
    path('M24 14v18h5a2 2 0 0 0 2-2V14zM24 14h7l3-8h-7z', 'a', 'a'),
    path('M24 14H5v16a2 2 0 0 0 2 2h17zM5 14L2 6h19l3 8', 'b'),
    path('M10 26.5h5', 'a'),
  ],
  island: [
    36,
    36,
    path('M8.5 28.2a9.5 5.3 0 0 1 19 0z', 'b', 'b', 1.5),
    path('M18.5 25c1-5 .6-9-1.5-13', 'b', '.', 2.8),
    path(
      'M17 11.5C15 7 10 5.5 5.5 9.5C9.5 9 13 9.5 17 11.5zM17 11.5C12.5 11 9 13.5 9 18C11 14.5 13.5 12.5 17 11.5zM17 11.5C15 7 16 3.5 20.5 2C18.5 5 17.5 8 17 11.5zM17 11.5C19.5 6.5 25.5 5.5 29.5 10C25 9 21 9.5 17 11.5zM17 11.5C21.5 11 26 13 26.5 18C24 14 21 12.5 17 11.5z',
      'b',
      'b',
      1.2,
    ),
    wave(32.8),
  ],
  drop: [36, 36, outline('lucide/droplet', 'b', [-0.5, -0.5, 37]), path('M24.5 23a6 6 0 0 1-5.5 5.5', 'a')],
  barCard: [
    36,
    36,
    rect(1.5, 7, 33, 22, 4, 'b'),
    path('M7 12.5v11M12.5 12.5v11M16.5 12.5v6M22 12.5v11M25.8 12.5v6M29.5 12.5v6', 'a', '.', 2),
  ],
  page: [36, 36, foldedSheet],
  planet: [36, 36, outline('planet', 'ab', [-1, -1, 38])],
  bill: [
    36,
    36,
    path('M27 22h3.5a3 3 0 0 1 3 3v5a4 4 0 0 1-4 4H22', 'a'),
    rect(3, 2, 24, 32, 4, 'a', 'w'),
    path('M8.5 9.5h6M8.5 15.5h13M8.5 21.5h13M15.5 27.5h6', 'b'),
  ],
  calendar: [
    36,
    36,
    path('M4.5 14h27', 'b'),
    rect(4, 6.5, 28, 27, 4, 'a'),
    erase(path('M12 2v8M24 2v8', 'a', '.', 5.5)),
    path('M12 2.5v6M24 2.5v6', 'b'),
  ],
  handset: [36, 36, outline('lucide/phone', 'a', [1, 1, 34], 2.25, 'c')],
  walletPlus: [36, 36, wallet('b', 'b', 'w'), badge('plus', 9.5, 10)],
  claspWalletPlus: [36, 36, outline('wallet', 'a', [-1, 0, 38]), badge('plus', 9, 10)],
  plainWalletPlus: [36, 36, wallet('a'), badge('plus', 9.5, 10)],
  openWallet: [36, 36, wallet('b', 'b', 'w')],
  // e: the inside of the pocket.
  walletMinus: [
    36,
    36,
    wallet('b', '.', 'e'),
    erase(disc(9.5, 10, 9.6, 'a')),
    disc(9.5, 10, 8, 'a'),
    path('M5.5 10h8', 'c', '.', 2.6),
    path('M5.5 10h8', 'w', '.', 2),
  ],
  chat: [36, 36, group('matrix(-1 0 0 1 36 0)', outline('lucide/messages-square', 'ba', [0, 0, 36]))],
  creditCard: [36, 36, card, disc(9.5, 23, 2.8, 'a'), disc(13.5, 23, 2.8, 'a')],
  phoneData: [36, 36, mobile, badge('arrows-up-down', 25.5, 10.5, 9.3)],
  phoneLink: [
    36,
    36,
    mobile,
    erase(outline('lucide/link', 'a', [12, 1, 24], 7)),
    outline('lucide/link', 'aab', [12, 1, 24]),
  ],
  cart: [36, 36, outline('lucide/shopping-cart', 'bb..', [0.5, 1, 34]), disc(13, 31, 3, 'a'), disc(26.5, 31, 3, 'a')],
  bulb: [36, 36, outline('lucide/lightbulb', 'baa', [0, 0, 36]), path('M18 21v-6M14.5 12.5a3.5 3.5 0 0 0 7 0', 'a')],
  envelope: [
    36,
    36,
    rect(2.5, 6.5, 31, 23, 4, 'a'),
    path('M2.5 12L18 21.5L33.5 12v13.5a4 4 0 0 1-4 4h-23a4 4 0 0 1-4-4z', 'a', 'c'),
  ],
  boxDown: [36, 36, group('rotate(180 18 18)', outline('share-2', 'a', [1, 0, 34]))],
  questionBubble: [
    36,
    36,
    outline('lucide/message-square', 'a', [0, 0, 36]),
    outline('question-mark', 'b', [6, 3.5, 24]),
  ],
  bookmarks: [
    36,
    36,
    outline('lucide/bookmark', 'b', [11, -1.5, 28], 2.25, 'c'),
    erase(outline('lucide/bookmark', 'a', [-3, 8.5, 27], 6, 'a')),
    outline('lucide/bookmark', 'a', [-3, 8.5, 27], 2.25, 'w'),
  ],
  pie: [36, 36, pie],
  fromBank: [37, 36, bank('b', 3), badge('arrow-left', 28.5, 9.3), disc(32.5, 9.3, 2, 'w')],
  giftCard: [
    36,
    36,
    path('M23 11v21M2.5 19h31', 'b'),
    rect(2.5, 11, 31, 21, 4, 'a'),
    path(
      'M23 11c-1-5-3.5-7.5-6-7.5a3 3 0 0 0-3 3c0 3 4 4.5 9 4.5c5 0 9-1.5 9-4.5a3 3 0 0 0-3-3c-2.5 0-5 2.5-6 7.5z',
      'b',
    ),
    path('M8 26h6', 'a'),
  ],
  headset: [36, 39.022, outline('headset', 'abbb', [-1.5, 0, 39], 2.25, '..bb')],
  camera: [36, 36, outline('lucide/camera', 'ab', [0, 1, 36]), path('M6 7.6h2.5', 'b')],
  bank: [37, 36, bank('b', 3)],
  shop: [
    36,
    36,
    outline('lucide/store', '..b', [1, 1, 34]),
    outline('lucide/store', '.a.', [1, 1, 34]),
    ring(12.8, 23, 2.6, 'a', '.', 2),
    path('M19.5 30.5V21a1 1 0 0 1 1-1h4a1 1 0 0 1 1 1v9.5', 'a', '.', 2),
  ],
  stripedCard: [36, 36, card, path('M8 23h6', 'a')],
  hollowPin: [36, 36, ring(18, 13, 11, 'a'), path('M18 24v10', 'a')],
  tightPie: [30.721, 30.72, group('translate(-2.64 -2.64)', pie)],
  toBank: [37, 36, bank('b', 3), badge('arrow-right', 28.5, 9.3), disc(24.5, 9.3, 2, 'w')],
  // The badge keeps its colour in the icon with a black bank.
  linkBank: [37, 36, bank('b', 3), badge('plus', 28.5, 9.3, 8, 'd')],
  phoneBook: [
    36,
    36,
    rect(6, 2, 26, 32, 4, 'a', 'w'),
    path('M3 11h6M3 25h6', 'b', '.', 3),
    rect(12, 8.5, 14, 8, 2, 'a', 'c', 2),
  ],
  moneyEnvelope: [
    36,
    36,
    rect(6, 2, 24, 32, 4, 'a', 'w'),
    path('M6 8V6a4 4 0 0 1 4-4h16a4 4 0 0 1 4 4v2c-3 6-7.5 9-12 9S9 14 6 8z', 'a', 'c'),
    coin(18, 17.5, 6.5, 'a'),
  ],
  qrScan: [35.461, 35.461, group('translate(-0.27 -0.27)', scannedCode('a'))],
  qr: [36, 36, outline('qrcode', 'a', [-2, -2, 40])],
  noteOverLines: [36, 36, halfNote(5, 4, 26, 17), path('M6 25.5h24M9 28.5h18M12.7 31.5h10.6', 'b', '.', 1.5)],
  clockBack: [36, 36, outline('history', 'ba', [-1, -1, 38])],
  arrowToNote: [36, 36, group('matrix(1 0 0 -1 0 36)', halfNote(8, 3, 20, 13), rising)],
  coinOverHand: [36, 36, hand, disc(21, 9.5, 8.5, 'a')],
  trophy: [36, 36, outline('lucide/trophy', 'a', [1, 1, 34], 2.25, '..c..c')],
  scanButton: [
    101,
    101,
    shades,
    disc(50.5, 50.5, 50.5, 'url(#shadow)'),
    disc(50.5, 46.5, 35.5, 'url(#light)'),
    ring(50.5, 46.5, 34, 'rgba(255,255,255,0.4)', '.', 3),
    group('translate(27.1 23.1) scale(1.3)', scannedCode('#fff')),
  ],
  network: [
    36,
    36,
    path('M9 29L10 9L27 17', 'b'),
    path('M27 17L9 29', 'a'),
    erase(disc(10, 9, 5, 'a')),
    ring(10, 9, 5, 'a'),
    disc(27, 17, 7, 'b'),
    disc(9, 29, 4.5, 'a'),
  ],
  heartOverHand: [36, 36, hand, solid('lucide/heart', 'a', [11.5, -0.5, 20])],
  phonePlus: [36, 36, mobile, badge('plus', 26, 10)],
  paperPlane: [
    36,
    36,
    outline('lucide/send', 'd.', [1, 1, 34], 2.25, 'w'),
    lines(['M20.5 3.8L10 14.8L12.8 21z'], 'b', [1, 1, 34], 1.5, 'b'),
    outline('lucide/send', 'd', [1, 1, 34]),
    disc(5, 30, 2, 'a'),
  ],
  noteRising: [36, 36, halfNote(7, 2, 22, 14), rising],
  passingArrows: [
    36,
    36,
    path('M22 3.5L4.5 21M4.5 9.5V21H16', 'b', '.', 3),
    path('M14 32.5L31.5 15M31.5 26.5V15H20', 'a', '.', 3),
  ],
  suitcase: [
    36,
    36,
    pullHandle,
    rect(6, 11, 24, 20, 4, 'b'),
    path('M6 22h24v5a4 4 0 0 1-4 4H10a4 4 0 0 1-4-4zM11 31v3M25 31v3', 'a', 'a'),
  ],
  ticket: [
    26,
    26,
    group(
      'rotate(-40 13 13)',
      outline('lucide/ticket', 'b.', [1.3, 1.3, 23.4], 2, 'c.'),
      path('M16 7.9v.8M16 11v.8M16 14.2v.8M16 17.4v.8', 'a', '.', 1.6),
    ),
  ],
  coins: [
    36,
    36,
    path('M2 21.5a9.5 5 0 1 0 19 0a9.5 5 0 1 0-19 0zM2 21.5v7a9.5 5 0 0 0 19 0v-7', 'b', '.', 2),
    erase(path('M15 8.5a9.5 5 0 0 1 19 0v10a9.5 5 0 0 1-19 0z', 'a', 'a', 5)),
    path('M15 8.5v10a9.5 5 0 0 0 19 0v-10a9.5 5 0 0 1-19 0z', 'a', 'b', 2),
    path('M15 8.5a9.5 5 0 1 0 19 0a9.5 5 0 1 0-19 0z', 'a', '.', 2),
  ],
  phoneQuestion: [
    36,
    36,
    mobile,
    erase(outline('question-mark', 'a', [14, 1, 24], 9)),
    outline('question-mark', 'a', [14, 1, 24], 3),
  ],
  pageUp: [36, 36, outline('lucide/file', 'a.', [1, 1, 34]), path('M18 27V14M12.5 19.5L18 14l5.5 5.5', 'b', '.', 2.6)],
  chainLink: [
    36,
    36,
    group('rotate(-30 18 18)', outline('lucide/link-horizontal', 'bb.', [0, 0, 36], 3), path('M12 18h12', 'a', '.', 4)),
  ],
  taxPage: [36, 36, foldedSheet, textLayer(18, 26, 9, 'TAX', 'a')],
} satisfies Drawings
