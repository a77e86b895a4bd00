import { disc, erase, group, lines, outline, path, rect, ring, solid, textLayer, together } from '../drawing'
import { arrow, clasp, coin, dot, phone, phoneToPerson, wallet } from './parts'
import type { Drawings } from './table'

/** An agent of the bank, with a tie, on the left part of a square of 22 units. */
const agent = together(
  ring(8.3, 5.1, 4.1, 'a', '.', 1.5),
  path('M1.2 21v-1.8a6.4 6.4 0 0 1 6.4-6.4h.9', 'a', '.', 1.5),
  disc(11.4, 12.8, 1.1, 'a'),
  path('M7.4 15.4h1.8l-.5 1.4h-.8zM7.9 18h.8l.9 2.3l-1.3 1.2l-1.3-1.2z', 'b', 'b', 0.7),
)

/** An arrow with a bend behind it. */
const turnedArrow = path('M1.3 8.15a3.65 3.65 0 0 0 3.65 3.65h14.5M16.8 9.1l2.7 2.7l-2.7 2.7', 'a')

/** A person in a ring. */
const portrait = (x: number, y: number, radius: number) =>
  together(
    ring(x, y, radius, 'a', '.', 1.1),
    disc(x, y - radius * 0.28, radius * 0.3, 'a'),
    path(`M${x - radius * 0.5} ${y + radius * 0.55}a${radius * 0.5} ${radius * 0.4} 0 0 1 ${radius} 0z`, 'a', 'a', 0.5),
  )

/** A ticket with notches and a perforation. */
const ticket = [
  'M3 5.5h18a2 2 0 0 1 2 2v2.2a2.3 2.3 0 0 0 0 4.6v2.2a2 2 0 0 1-2 2H3a2 2 0 0 1-2-2v-2.2a2.3 2.3 0 0 0 0-4.6V7.5a2 2 0 0 1 2-2z',
  'M16.5 9v.5M16.5 11.8v.5M16.5 14.5v.5',
]

const handWithCoin = together(
  outline('lucide/hand-helping', 'a', [0.7, 4.6, 23], 1.5),
  disc(8.7, 16.1, 0.95, 'a'),
  coin(15.5, 5.5, 4.8),
)

const agentBesidePhone = together(
  agent,
  rect(15, 8.8, 5.9, 12.4, 1.6, 'b', '.', 1.4),
  path('M17.4 10.9h1.1M15 12.7h5.9', 'b', '.', 0.9),
)

const twoPhones = together(
  phone(1.3, 1, 12.2, 22, 'left', 1.7),
  phone(19.5, 6, 12.2, 22, 'right', 1.7),
  arrow('right', 16.5, 14.5, 13),
)

const lowerWallet = together(rect(1.1, 20.2, 23.9, 12.5, 2.6, 'a', '.', 1.7), clasp(25, 26.45, 1.7), dot(7, 32.7, 1.5))
const twoWallets = together(group('rotate(180 13.07 17)', lowerWallet), lowerWallet)

/** A phone that receives money. Another drawing stands in front of its lower left part. */
const phoneBehind = together(
  phone(6.6, 1, 12, 23),
  erase(rect(-1, 10.6, 15, 20, 2, '.', 'a'), rect(15, 9.3, 7, 9.2, 0, '.', 'a')),
  dot(18.6, 7.5, 1.2),
  outline('currency-dollar', 'b', [14, 9.3, 9.2], 1.3),
)

/** A shop with a door and a window, on a square of 20 units. */
const shop = (color: string, line: number) =>
  together(
    outline('building-store', `${color.repeat(4)}.`, [-1, -1.6, 22], line), // without its own door
    path('M5.5 17.5v-4.2h2.9v4.2', color, '.', line),
    rect(10.4, 11.2, 4.4, 2.9, 0.5, '.', 'b'),
  )

/** The outline of an awning with a scalloped edge. */
const awning = 'M2.6 12.4h8.8l1.9 3.9a2.1 2.1 0 0 1-4.2 0a2.1 2.1 0 0 1-4.2 0a2.1 2.1 0 0 1-4.2 0z'

/** A phone with a flag, whose cloth is an envelope. */
const phoneWithFlag = (flap: string) =>
  together(
    phone(1.2, 1, 12.8, 23.2),
    erase(rect(5, 6.5, 14, 13.3, 0, '.', 'a')),
    path('M6.5 19V8.2h10.9v7.6H6.5M6.8 15.6l4-3.4M17.1 15.6l-4-3.4', 'b', '.', 1.3),
    path('M6.5 8.2h10.9l-5.4 4.6z', 'b', flap, 1.3),
  )

const twoCards = (detail: string) =>
  together(
    path('M22 4V3.5a2.5 2.5 0 0 0-2.5-2.5h-16A2.5 2.5 0 0 0 1 3.5v9A2.5 2.5 0 0 0 3.5 15', 'a'),
    path('M1.5 4.2h20', 'a', '.', 1),
    rect(7, 7, 22, 14.5, 2.5, 'a'),
    rect(10.5, 10.2, 4.2, 3, 0.8, 'a', 'a', 0.8),
    ring(21.5, 12, 2, detail, '.', 1.3),
    ring(24.3, 12, 2, detail, '.', 1.3),
    path('M10.7 17.8h.8M14 17.8h2M18.5 17.8h2M23 17.8h1M26 17.8h.01', detail, '.', 1.3),
  )

/** Services in the colours of the theme. */
export const bankServices = {
  sheets: [
    17.817,
    22.792,
    rect(1, 7.2, 10.6, 14.6, 2, 'a'),
    path('M4.6 12.2h3.4M4.6 16.2h3.4', 'a'),
    path('M4.8 4h7.8a2 2 0 0 1 2 2v11.6M8 1h6.8a2 2 0 0 1 2 2v11', 'a'),
  ],
  transactions: [25, 15.686, turnedArrow, group('rotate(180 12.5 7.843)', turnedArrow)],
  profile: [
    14.661,
    22.2,
    ring(7.33, 5.6, 4.6, 'a'),
    path('M1 17.5A4.5 4.5 0 0 1 5.5 13h3.66a4.5 4.5 0 0 1 4.5 4.5c0 2.4-2.8 3.6-6.33 3.6S1 19.9 1 17.5z', 'a'),
    dot(13.1, 15.6, 1.3),
  ],
  phoneQr: [
    14.766,
    24,
    phone(1.2, 1, 12.5, 22),
    path('M3.5 8.8V7.2h1.6M9.8 7.2h1.6v1.6M11.4 15.4V17H9.8M5.1 17H3.5v-1.6M7.45 9v6.2M4.6 12.1h5.7', 'a', '.', 0.7),
    path('M5.1 8.9h1.3v1.6H5.1zM8.5 8.9h1.3v1.6H8.5zM5.1 13.7h1.3v1.6H5.1z', 'a', '.', 0.7),
    rect(8.2, 13.3, 2, 2.3, 0.3, '.', 'b'),
  ],
  coinOverCuff: [24.4, 24.1, handWithCoin],
  phoneMessage: [18.502, 25.196, phoneWithFlag('b')],
  dish: [
    19.679,
    22,
    outline('lucide/satellite-dish', 'a', [0.1, -0.6, 19.6], 1.5),
    dot(1.75, 10.6, 1.3),
    erase(path('M3.8 20.8h8.4l-4.2-4z', 'a', 'a', 3)),
    path('M3.8 20.8h8.4l-4.2-4z', 'b', 'b'),
  ],
  boltInBulb: [
    17.97,
    24.7,
    outline('lucide/lightbulb', 'aa.', [-6.5, -1.5, 31], 1.6),
    erase(rect(15, 7.5, 3.5, 3.6, 0, '.', 'a')),
    disc(16.7, 9.3, 0.9, 'a'),
    solid('bolt', 'b', [4, 3.8, 10]),
  ],
  airliner: [
    24,
    18.173,
    outline('plane-departure', 'a.', [0.3, -3.6, 23.5]),
    path('M1 13.2h3.5M3 15.2h11M17 15.2h.01M19.5 15.2h2M6 17.4h12', 'a', '.', 1.1),
    lines(['M9.8 11.5L6.1 5.3L9 4.5L14.6 10.3z'], 'b', [0.3, -3.6, 23.5], 1.5, 'b'),
  ],
  gasCylinder: [
    14.266,
    24.2,
    path('M3.7 6.8V2.2a1 1 0 0 1 1-1h4.9a1 1 0 0 1 1 1v4.6M7.13 4.4v2.4M4 23h6.3', 'a'),
    path('M1.3 11.5a4.7 4.7 0 0 1 4.7-4.7h2.3a4.7 4.7 0 0 1 4.7 4.7v5a4 4 0 0 1-4 4H5.3a4 4 0 0 1-4-4z', 'a'),
    solid('flame', 'b', [2.8, 9.2, 8.7]),
    dot(12.9, 11.3, 1.3),
  ],
  hotel: [
    24,
    24,
    path('M9.3 22.5v-7h5.4v7M10.5 20l3-3', 'b', '.', 1.1),
    path('M3 22.5V5h18v17.5M7.5 5V1.2h9V5M1 22.8h22', 'a', '.', 1.2),
    dot(12, 5, 1.2),
    path(
      'M6 8h1v1H6zM9.7 8h1v1h-1zM13.3 8h1v1h-1zM17 8h1v1h-1zM6 12h1v1H6zM9.7 12h1v1h-1zM13.3 12h1v1h-1zM17 12h1v1h-1zM6 17h1v1H6zM17 17h1v1h-1z',
      'a',
      'a',
      0.5,
    ),
  ],
  coinInBank: [
    24.4,
    24.3,
    path('M1.5 8.2L12.2 1.2l10.7 7zM4.5 11.5v5.5M19.9 11.5v5.5M4 19.8h16.4M1.5 23.1h21.4', 'a', '.', 1.4),
    coin(12.2, 14, 4.3),
  ],
  shopFront: [20, 20, shop('a', 1.25), path('M10.6 15.8h2M14.6 15.8h.01', 'a', '.', 0.9)],
  phoneDollar: [15, 25, phone(1.2, 1, 12.7, 23), outline('currency-dollar', 'b', [0.5, 6.2, 14], 1.6)],
  boldPhone: [14.766, 24, phone(1.6, 1.2, 12, 21.6, 'left', 2)],
  plus: [19.3, 19.354, path('M1.7 9.7h11.6M9.7 1.7v16', 'b', '.', 3), disc(17.6, 9.7, 1.6, 'a')],
  filmFrame: [
    19.604,
    17,
    rect(1, 1, 17.6, 15, 2.5, 'a'),
    path(
      'M4.6 3.8h.01M8.1 3.8h.01M11.5 3.8h.01M15 3.8h.01M4.6 13.2h.01M8.1 13.2h.01M11.5 13.2h.01M15 13.2h.01',
      'a',
      '.',
      1.6,
    ),
    path('M4 7v3', 'a', '.', 1.1),
    erase(rect(17, 6.8, 3, 3.4, 0, '.', 'a')),
    disc(18.6, 8.5, 0.8, 'a'),
    path('M8.2 6.5l4 2l-4 2z', 'b', 'b'),
  ],
  phoneToPhone: [33, 29, twoPhones],
  petrolPump: [
    24.3,
    24.3,
    outline('lucide/fuel', 'aaa.', [0, 0, 24.3]),
    path('M6.3 6.7h4.4', 'a'),
    dot(3, 11, 1.4),
    solid('droplet', 'b', [3.5, 9.3, 10]),
    erase(outline('bolt', 'a', [5.9, 12.5, 5.2], 0.5, 'a')),
  ],
  dollarTicket: [
    23.508,
    13.808,
    path(
      'M3 1h11.2a2.3 2.3 0 0 0 4.6 0h1.7a2 2 0 0 1 2 2v7.8a2 2 0 0 1-2 2h-1.7a2.3 2.3 0 0 0-4.6 0H3a2 2 0 0 1-2-2V3a2 2 0 0 1 2-2z',
      'a',
    ),
    path('M16.5 6v1.8', 'a'),
    textLayer(8, 10.3, 9.8, '$', 'b'),
  ],
  trafficLight: [
    17.299,
    24,
    rect(3.6, 1.6, 10.1, 21.4, 3.2, 'a'),
    dot(8.65, 1.6, 1.4),
    path(
      'M1 5.2h2.2v2.6zM1 11.3h2.2v2.6zM1 17.4h2.2v2.6zM16.3 5.2h-2.2v2.6zM16.3 11.3h-2.2v2.6zM16.3 17.4h-2.2v2.6z',
      'a',
      'a',
      0.8,
    ),
    ring(8.65, 7, 1.7, 'a', '.', 1.1),
    disc(8.65, 12.6, 2.2, 'b'),
    ring(8.65, 18.2, 1.7, 'a', '.', 1.1),
  ],
  train: [
    24,
    24,
    path('M4 8a6 6 0 0 1 6-6h4a6 6 0 0 1 6 6v7a4 4 0 0 1-4 4H8a4 4 0 0 1-4-4zM4.4 11h15.2M7 19l-3 4M17 19l3 4', 'a'),
    path('M10 4.8h4M12 2V.8M13.3 7.3l-2.6 3.2M6.5 21.3h11M22.5 22.8h.01', 'a', '.', 1.1),
    disc(8.3, 15, 1.5, 'b'),
    disc(15.7, 15, 1.5, 'b'),
  ],
  dropOverCurve: [
    23.841,
    24.001,
    outline('droplet', 'a', [0.4, -1.5, 23]),
    path('M12.4 14.8a3 3 0 0 0 2.9-2.9', 'b'),
    path('M2 20.2c5 3 15 3 20 0', 'a'),
    dot(18.2, 21.7, 1.4),
  ],
  phoneToCoin: [34.8, 25, phone(1.2, 1, 12.3, 23), coin(27, 12.5, 6.8, 'a'), arrow('right', 15, 12.5, 11)],
  coinToPhone: [32.8, 25, coin(7.6, 12.5, 6.8, 'a'), phone(19.3, 1, 12.3, 23, 'right'), arrow('right', 18, 12.5, 11)],
  walletToLower: [26.145, 34.004, twoWallets, arrow('down', 13.1, 17, 16)],
  walletToUpper: [26.145, 34.004, twoWallets, arrow('up', 13.1, 17, 16)],
  newCustomer: [
    20.7,
    25,
    rect(2.8, 2.2, 16.9, 21.8, 3, 'a'),
    portrait(12.2, 11.2, 4.3),
    path('M7.4 18h.01M10.2 18h5M7.4 20.6h.01M10.2 20.6h2.8', 'a', '.', 1.2),
    dot(2.8, 12.5, 1.4),
    erase(disc(5.2, 5.2, 5.8, 'a')),
    disc(5.2, 5.2, 4.7, 'b'),
    erase(path('M5.2 2.8v4.8M2.8 5.2h4.8', 'a', '.', 1.5)),
  ],
  editedForm: [
    25.001,
    25,
    rect(1, 1, 17, 23, 3, 'a'),
    portrait(9.5, 7.8, 4.3),
    path('M4.8 14.2h.01M7.5 14.2h6M4.8 16.5h.01M7.5 16.5h4M4.8 18.8h.01M7.5 18.8h2M4.8 21.1h3', 'a', '.', 1.1),
    erase(outline('lucide/pencil', 'a', [9.3, 9.3, 15.5], 4, 'a')),
    outline('lucide/pencil', 'b', [9.3, 9.3, 15.5], 1, 'b'),
    erase(path('M12.2 19l2.9 2.9', 'a', '.', 0.8)),
  ],
  agentWithPhone: [21.675, 22.006, agentBesidePhone],
  throughPhones: [43, 37.6, group('scale(1.3)', twoPhones)],
  tableBill: [
    23.625,
    28,
    path('M4 1h11.5L22.6 8v16a3 3 0 0 1-3 3H4a3 3 0 0 1-3-3V4a3 3 0 0 1 3-3zM15 1.5V8.5h7', 'a'),
    path('M5 6h.01M7.8 6h4M5 10h13.6v10H5zM5 13.3h13.6M5 16.7h13.6M8.5 10v10M13.5 10v10', 'b', '.', 1.2),
    path('M14 23.5h.01M16.5 23.5h2', 'a', '.', 1.2),
  ],
  chipCard: [
    26.4,
    17.7,
    rect(1, 1, 24.4, 15.7, 2.5, 'a'),
    rect(4, 4, 4.8, 3.6, 1, 'a', '.', 1.2),
    path('M13 4.3h9.3M13 7.2h3M19.3 7.2h3', 'a', '.', 1.3),
    path('M1 10.8h24.4M1 13.7h24.4', 'a', '.', 1.2),
  ],
  voucher: [
    31.2,
    18.8,
    lines(ticket, 'a', [0.6, -5.7, 30]),
    dot(9, 17.4, 1.7),
    outline('currency-dollar', 'b', [4.3, 2.2, 14], 2.1),
  ],
  bin: [
    17.5,
    22.8,
    path('M2.8 8l.8 11.2a2.5 2.5 0 0 0 2.5 2.4h5.3a2.5 2.5 0 0 0 2.5-2.4L14.7 8M6.9 11.5v5.6M10.6 11.5v5.6', 'a'),
    dot(14.4, 12.3, 1.4),
    path('M1.2 4.8h15.1M5.6 4.5V3a1.8 1.8 0 0 1 1.8-1.8h2.7A1.8 1.8 0 0 1 11.9 3v1.5', 'b', '.', 1.8),
  ],
  coinOutOfWallet: [
    27.5,
    28.8,
    wallet(1.1, 14.2, 25.3, 13.6, 15.7),
    coin(7.4, 15, 5.2, 'a'),
    arrow('up', 7.4, 4.8, 10),
  ],
  phoneInShop: [
    22.4,
    25,
    phoneBehind,
    rect(1.8, 16, 10.4, 8, 1, '.', 'b'),
    erase(path(awning, 'a', 'a', 2.2), path('M3.7 25v-4.7h2.5V25zM8 20.3h2.5v2H8z', '.', 'a')),
    path(awning, 'b', 'b', 0.7),
  ],
  phoneToUser: [33, 25, phoneToPerson],
  salaries: [25.3, 21.1, wallet(1, 8.1, 23.3, 12.1, 16.7, 1.5), arrow('up', 5.4, 8, 10), arrow('up', 12.6, 5.8, 10)],
  phoneInBusiness: [
    22.5,
    25,
    phoneBehind,
    outline('briefcase', 'bb..', [-1, 9.5, 16], 1.5),
    disc(7, 17.4, 1.5, 'b'),
    path('M2 22h10', 'b', '.', 2.6),
  ],
  agentToPhone: [34.474, 35, group('scale(1.59)', agentBesidePhone)],
  agentWithTerminal: [
    21.66,
    22,
    agent,
    path('M15.2 11.5V7l1.2 1l1.2-1l1.2 1l1.2-1v4.5', 'b', '.', 1.1),
    rect(14, 11.5, 7, 9.7, 1.6, 'b', '.', 1.2),
    path('M16 14h3', 'b', '.', 1.2),
    path('M15.9 16.7h.01M17.5 16.7h.01M19.1 16.7h.01M15.9 18.8h.01M17.5 18.8h.01M19.1 18.8h.01', 'b', '.', 1),
  ],
  editedAgent: [
    16.6,
    16.5,
    group('scale(0.75)', agent),
    erase(outline('lucide/pencil', 'a', [8.8, 7.9, 7.8], 2.4, 'a')),
    outline('lucide/pencil', 'b', [8.8, 7.9, 7.8], 1),
  ],
  coinOverPalm: [28, 28, group('scale(1.15)', handWithCoin)],
  dollarVoucher: [
    23.508,
    13.808,
    lines(ticket, 'a', [0.7, -4.1, 22]),
    dot(6.2, 12.85, 1.2),
    textLayer(8.4, 10, 9, '$', 'b'),
  ],
  markedShield: [
    29.848,
    35,
    path('M10 17.5l3.5 3.5l7-7', 'b', '.', 5),
    erase(path('M10 17.5l3.5 3.5l7-7', 'a', '.', 2)),
    outline('lucide/shield-check', 'a.', [-4.3, -1.75, 38.5], 2.4),
    path('M6.8 13.5V10l3-.7M6.8 17h.01M23.2 19.5c-.6 3-2.3 5-5 6.7M15.2 27.8h.01', 'a', '.', 1.5),
  ],
  keyholePadlock: [
    19.975,
    25,
    path('M5 10V6.4a5 5 0 0 1 10 0V10', 'a'),
    rect(1, 10, 17.975, 14, 3, 'a'),
    path('M10 15.8v3.6', 'b', '.', 1.8),
    disc(10, 15.8, 2, 'b'),
  ],
  intoClaspWallet: [24, 23.106, wallet(1, 8, 22, 14.1, 12.8, 1.6, 'aa'), arrow('down', 6.8, 7, 13)],
  government: [
    28,
    27.982,
    path(
      'M14 3.2V1M9.5 8a4.5 4.5 0 0 1 9 0M7.5 8h13v4h-13zM5.5 12h17v4.5h-17zM1 16.5h26M1 26.9h26M1.3 17v9.5M26.7 17v9.5',
      'a',
      '.',
      1.2,
    ),
    path(
      'M9.5 9.6v.8M11.8 9.6v.8M14 9.6v.8M16.2 9.6v.8M18.5 9.6v.8M8 13.8v1M10.4 13.8v1M12.8 13.8v1M15.2 13.8v1M17.6 13.8v1M20 13.8v1',
      'a',
      '.',
      1,
    ),
    path(
      'M8.2 19.5v4.7M12 19.5v4.7M16 19.5v4.7M19.8 19.5v4.7M4.4 19.5v2.2M4.4 24.2h.01M23.6 19.5v2.2M23.6 24.2h.01',
      'b',
      '.',
      1.7,
    ),
  ],
  cardPin: [
    31.742,
    21.25,
    rect(1.2, 5, 24, 15, 3, 'a'),
    path('M1.2 10h14M5.5 15.5h4', 'a'),
    erase(rect(10.5, -2, 23, 14.7, 0, '.', 'a')),
    path('M12.5 7.6V3.2A2.2 2.2 0 0 1 14.7 1h13.8a2.2 2.2 0 0 1 2.2 2.2v5.2a2.2 2.2 0 0 1-2.2 2.2H15.7', 'b', '.', 1.6),
    path(
      'M16.8 4v3.6M15.2 4.9l3.2 1.8M18.4 4.9l-3.2 1.8M21.6 4v3.6M20 4.9l3.2 1.8M23.2 4.9l-3.2 1.8M26.4 4v3.6M24.8 4.9l3.2 1.8M28 4.9l-3.2 1.8',
      'b',
      '.',
      1.1,
    ),
  ],
  twoCards: [30, 22.559, twoCards('b')],
  plainTwoCards: [30, 22.6, twoCards('a')],
  gableBank: [
    24,
    24,
    path('M12 1.2L21.5 7.8h-19zM1 11h22M4.5 14.2v4.8M12 14.2v4.8M19.5 14.2v4.8', 'a'),
    disc(12, 5.2, 1.3, 'b'),
    path('M1.5 22.3h.01M5.3 22.3h17.2', 'b'),
  ],
  reloadedCard: [
    28.572,
    24.75,
    path('M12 6.5H4a3 3 0 0 0-3 3v11a3 3 0 0 0 3 3h20.5a3 3 0 0 0 3-3v-5M1 12.5h11M5.5 18.5h4', 'a'),
    arrow('down', 20, 9, 16),
  ],
  scroll: [
    22.059,
    22.3,
    outline('lucide/scroll-text', '..aa', [-1, -0.9, 24], 1.4),
    dot(13.6, 20.1, 1.2),
    textLayer(8.4, 8.9, 6.5, '$', 'b'),
    path('M11.8 5.2h3M11.8 8h3M7.4 11h7.4M7.4 13.4h7.4', 'a', '.', 1.1),
  ],
  plainPhone: [15, 25, phone(1.2, 1, 12.7, 23)],
  archMark: [
    355.6,
    673.1,
    path('M58 160a120 120 0 0 1 240 0z', '.', 'b'),
    path('M40 227h275v60q0 45-45 45H95z', 'a', '.', 34),
    path('M40 392h275v90H40z', 'a', '.', 34),
    path('M95 542h220v60q0 45-45 45H40z', 'a', '.', 34),
  ],
  archWordmark: [
    1867.748,
    680.313,
    group(
      'translate(40 90) scale(28)',
      path(
        'M0 0v10h3.5a5 5 0 0 0 0-10zM17 0a5 5 0 0 0 0 10a5 5 0 0 0 0-10zM27 10V0h4a3 3 0 0 1 0 6h-4M31 6l3.5 4M37 0l4 10l4-10M57 0v10M64 0l-7 6M59.5 4l4.5 6',
        '#5e5b5c',
        '.',
        2.2,
      ),
      path('M48.5 1.7a2.5 2.5 0 0 1 5 0z', '.', '#34a7df'),
      path('M48.5 3.2h5', '#34a7df', '.', 1.6),
      path('M48.5 6.2h5', '#df431c', '.', 1.6),
      path('M48.5 9.2h5', '#f8ae00', '.', 1.6),
    ),
    disc(760, 560, 45, '#34a7df'),
    textLayer(980, 620, 170, 'PAY', '#5e5b5c'),
  ],
  personWithWallet: [
    41.407,
    35,
    outline('user', 'a', [-7.5, -2.5, 37]),
    erase(rect(15, 15.3, 30, 30, 3, '.', 'a')),
    group('matrix(1 0 0 -1 0 48.6)', wallet(17.6, 15.6, 22.2, 15.5, 3.5, 2, 'bb')),
  ],
  doorWordmark: [
    16125,
    5299,
    path(
      'M900 4200V1300a700 700 0 0 1 700-700h1500a700 700 0 0 1 700 700v3500zM1750 1000v3300M2850 2700v300',
      'a',
      '.',
      500,
    ),
    group(
      'translate(5100 650) scale(170)',
      path(
        'M5 0a5 5 0 0 0 0 10a5 5 0 0 0 0-10zM6.5 7L10 10.5M14 0v6a3.75 4 0 0 0 7.5 0V0M26 0v10M31 0v10h5.5M41 0v10h5.5M55 0a5 5 0 0 0 0 10a5 5 0 0 0 0-10z',
        '#5d5c5c',
        '.',
        2.4,
      ),
      path(
        'M0 14.5l3 9l3-8l3 8l3-9M14.5 23.5l4-9l4 9M16 20.5h5M27 14.5v9h5.5M37 14.5v9h5.5M53 14.5h-5.5v9h5.5M47.5 19h4.5M56 14.5h6M59 14.5v9',
        '#5d5c5c',
        '.',
        1.2,
      ),
    ),
  ],
  phoneAtShop: [
    32.834,
    36.5,
    group('scale(1.46)', phoneBehind, group('translate(-0.2 11.5) scale(0.69)', shop('b', 1.5))),
  ],
  phoneFlag: [26.821, 36.5, group('scale(1.449)', phoneWithFlag('.'))],
  curl: [
    223,
    278,
    path(
      'M152 272C60 245 4 190 4 115C4 45 52 4 115 4c60 0 104 41 104 94c0 44-31 70-68 70a20 20 0 0 1 0-40c17 0 28-13 28-30c0-32-27-54-64-54c-41 0-71 28-71 74c0 62 41 117 108 154z',
      '.',
      'a',
    ),
    path('M128 216C92 192 71 158 71 118', '#f27436', '.', 22),
    path('M108 146c-8-30 0-58 30-62', '#f27435', '.', 22),
  ],
  dottedCart: [
    40,
    37.5,
    outline('lucide/shopping-cart', 'aa..', [-0.5, -1.3, 41]),
    erase(disc(13.2, 32.8, 4.6, 'a'), disc(30.2, 32.8, 4.6, 'a')),
    ring(13.2, 32.8, 3.2, 'a', '.', 1.8),
    ring(30.2, 32.8, 3.2, 'a', '.', 1.8),
    disc(13.2, 32.8, 1, 'a'),
    disc(30.2, 32.8, 1, 'a'),
    disc(22, 14.8, 1.7, 'a'),
  ],
  discount: [
    40,
    30.369,
    path('M33 2H12a4 4 0 0 1-4 3.5M33 2a4 4 0 0 0 5 4v14', 'a', '.', 2),
    path('M23 5.8h1m1.6 0h1m1.6 0h1', 'a', '.', 1.2),
    path('M5 9.5h23a4 4 0 0 0 4 4v11a4 4 0 0 0-4 4H5.5a4 4 0 0 0-4-4v-11a4 4 0 0 0 4-4z', 'a', '.', 2),
    path('M7 13h1m1.6 0h1m1.6 0h1m1.6 0h1m1.6 0h1m1.6 0h1m1.6 0h1m1.6 0h1', 'a', '.', 1.2),
    path('M7 25h1m1.6 0h1m1.6 0h1m1.6 0h1m1.6 0h1m1.6 0h1m1.6 0h1m1.6 0h1', 'a', '.', 1.2),
    outline('percentage', 'a', [10.2, 12.5, 13], 1.8),
  ],
  cordedGamepad: [
    39.115,
    40,
    outline('lucide/gamepad-2', 'aa..a', [-1, 5, 41]),
    path('M26.5 19.7v.01M26.5 26v.01M23.4 22.8h.01M29.6 22.8h.01', 'a', '.', 2.3),
    path('M16.5 28.3h1M21.6 28.3h1', 'a', '.', 1.7),
    path('M22 13V11.5a2.5 2.5 0 0 0-2.5-2.5H11a3.2 3.2 0 0 1 0-6.4h14M30 2.6h.01', 'a', '.', 2),
  ],
  socialMarks: [
    41,
    38.645,
    path('M14 2.5h-2a4 4 0 0 0-4 4v10.5M4 9h8.5', 'a', '.', 3),
    rect(23, 2, 16, 15, 4, '.', 'a'),
    erase(ring(31, 9.5, 3.2, 'a', '.', 1.8), disc(36, 5, 1, 'a')),
    outline('lucide/bird', 'a', [0.5, 19.5, 18.5], 2),
    path('M25 27v9M31 36v-9M31 31a4 4 0 0 1 8 0v5', 'a', '.', 3),
    disc(25, 22.3, 1.9, 'a'),
  ],
  officeDoor: [
    33.532,
    40,
    path('M3 36.5V6a3 3 0 0 1 3-3h21.5a3 3 0 0 1 3 3v30.5', 'a'),
    path('M10 8.5l13.5 3v26.5l-13.5-3z', 'a', 'a', 2),
    erase(disc(20, 24, 1.8, 'a')),
  ],
  musicNotes: [
    40,
    26.87,
    path('M16 21V5l12-3v16M16 9.5l12-3', 'a'),
    disc(13.25, 21, 4, 'a'),
    disc(25.25, 18, 4, 'a'),
    path('M6 13V5l3 2.5M36 22v-8l2.5 2.5', 'a', '.', 1.8),
    disc(4.5, 13, 2.4, 'a'),
    disc(34.5, 22, 2.4, 'a'),
  ],
  phoneCall: [
    24.92,
    41.5,
    rect(1.5, 1.5, 21.92, 38.5, 4.5, 'a'),
    path('M10.8 4.2h3.4M1.5 7.5h21.9M1.5 34.5h21.9', 'a', '.', 1.5),
    erase(rect(0, 21, 3, 8, 0, '.', 'a')),
    disc(1.5, 25, 1.2, 'a'),
    outline('phone', 'a', [4.2, 13.5, 16.5], 1.5, 'a'),
  ],
  systemMarks: [
    35.895,
    38,
    path('M1.5 15a7 7 0 0 1 14 0zM4 4l2 3.5M13 4l-2 3.5', 'a', 'a', 1.8),
    erase(disc(5.8, 12, 1.1, 'a'), disc(11.2, 12, 1.1, 'a')),
    outline('lucide/apple', 'a', [19, 0, 17], 1.5, '.a'),
    erase(disc(35, 8, 3, 'a')),
    path('M1.5 22.5l6-1V28h-6zM9.5 21.2l6.5-1V28H9.5zM1.5 30h6v6.5l-6-1zM9.5 30H16v7.5l-6.5-1z', '.', 'a'),
    path(
      'M27.5 20.5a4.5 4.5 0 0 1 4.5 4.5c0 3 3 5 3 8.5s-3 4-7.5 4s-7.5-.5-7.5-4s3-5.5 3-8.5a4.5 4.5 0 0 1 4.5-4.5z',
      '.',
      'a',
    ),
    erase(
      path('M27.5 27a3.5 5 0 0 1 0 9a3.5 5 0 0 1 0-9z', '.', 'a'),
      disc(25.9, 24, 0.9, 'a'),
      disc(29.1, 24, 0.9, 'a'),
    ),
  ],
  throughWallet: [
    22.002,
    25.649,
    wallet(1, 11.5, 20, 13.2, 14.7, 1.3),
    arrow('down', 5.2, 10.5, 10),
    arrow('up', 11.3, 7.5, 10),
  ],
  paintedBell: [
    34,
    34,
    path('M5 15a5 5 0 0 1 0-9a7 7 0 0 1 12-2zM29 19a5 5 0 0 1 1 9.5a7 7 0 0 1-12 2z', '.', '#ebf4f7'),
    disc(17, 17, 13, '#057aad'),
    outline('bell', '#fcfdfd', [7.5, 7.5, 19], 1.8),
    path('M29 2.5l1 2.5l2.5 1l-2.5 1l-1 2.5l-1-2.5l-2.5-1l2.5-1z', '.', '#fbbaa9'),
    path('M4 26l.8 2l2 .8l-2 .8l-.8 2l-.8-2l-2-.8l2-.8z', '.', '#cdb8f5'),
    disc(10, 32, 1.2, '#feefbb'),
    disc(22, 1.8, 1.2, '#cceffe'),
  ],
  refundedDollar: [
    24.005,
    22,
    outline('lucide/rotate-ccw', 'a', [-0.8, -1.8, 25.5], 1.8),
    textLayer(12, 15.3, 12, '$', 'b'),
  ],
  doorPin: [
    29.682,
    38.262,
    path('M14.84 36.5C11 29.5 1.5 24 1.5 14.8a13.34 13.34 0 0 1 26.7 0C28.2 24 18.7 29.5 14.84 36.5z', 'a', '.', 2.4),
    path('M9 20.5V8.5h11.5v12', 'a', '.', 1.8),
    path('M12 10l6 1.5v11.5l-6-1.5z', 'a', 'a', 0.8),
    erase(disc(16.3, 17.2, 0.9, 'a')),
  ],
  television: [
    25,
    20,
    path('M3 1h19a2 2 0 0 1 2 2v11c-7 1.7-16 1.7-23 0V3a2 2 0 0 1 2-2zM12.5 15.5v3M8.5 19h8', 'a'),
    path('M18 1h4a2 2 0 0 1 2 2v4z', 'a', 'a', 0.8),
    path('M4.5 7.5l3-3M4.5 11.5l7-7M4.5 4.5h.01M16.5 12l3-3M20.2 12l.8-.8', 'b', '.', 1.3),
  ],
  noteInFrame: [
    32,
    32,
    rect(1.2, 7, 29.6, 23.8, 3, 'a'),
    path(
      'M8.5 14h15a2.7 2.7 0 0 0 2.7 2.7v6.6a2.7 2.7 0 0 0-2.7 2.7h-15a2.7 2.7 0 0 0-2.7-2.7v-6.6a2.7 2.7 0 0 0 2.7-2.7z',
      'a',
      '.',
      1.5,
    ),
    ring(16, 20, 2.8, 'a', '.', 1.5),
    arrow('down', 10, 6.5, 12, 'a'),
  ],
  phonesExchange: [
    33,
    25,
    phone(1.3, 1, 11.2, 23, 'left', 1.7),
    phone(20.5, 1, 11.2, 23, 'right', 1.7),
    arrow('left', 16.5, 8, 12),
    arrow('right', 16.5, 17.8, 12),
  ],
  globeAndPhone: [
    2000,
    2000,
    outline('lucide/globe', 'a', [-40, -20, 1640], 115),
    erase(rect(980, 440, 1100, 1700, 200, '.', 'a')),
    rect(1110, 570, 820, 1360, 180, 'a'),
    dot(257, 1239, 78),
    dot(1930, 1420, 78),
    path('M1450 750h140', 'a', '.', 80),
    outline('currency-dollar', 'a', [1140, 920, 760], 100),
  ],
} satisfies Drawings
