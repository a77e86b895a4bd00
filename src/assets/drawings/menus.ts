import { disc, erase, group, outline, path, rect, ring, together } from '../drawing'
import { badge, bank, flame, flameEdge, halfNote, hand, pullHandle, rising, shadow, turning } from './parts'
import type { Drawings } from './table'

const square = (x: number, y: number, fill = '.') => rect(x, y, 10.2, 10.2, 3, 'a', fill)

const box = rect(3.25, 3.25, 19.5, 19.5, 3.5, 'a', 'c', 2.2)

const lock = together(
  erase(disc(37, 13, 8.5, 'a')),
  shadow(37, 16, 13, 0.16),
  disc(37, 13, 7, 'a'),
  outline('lucide/lock', 'w', [31.9, 7.5, 10.2], 1.5),
)

/** A bar chart on a card, with a highlighted highest bar. */
const chart = together(
  rect(2.9, 4.6, 30.2, 26.8, 5, 'a', 'w', 2),
  path('M8.3 26.4v-4.8M12.2 26.4v-10.8M16.1 26.4v-10.8M19.9 26.4v-4.8M27.7 26.4v-4.8', 'b', '.', 2),
  path('M23.8 26.4v-16.8', 'a', '.', 2),
)

const page = together(
  path('M7 2h17a4 4 0 0 1 4 4v28H7a4 4 0 0 1-4-4V6a4 4 0 0 1 4-4z', 'b', 'w', 2),
  path('M8.5 9.5h6M8.5 15h14M8.5 20.5h14M8.5 26h10', 'a', '.', 2),
)

const bolt = outline('lucide/zap', 'a', [38, 38, 36], 2, 'c')
const tileShadow = shadow(55.9, 55.9, 55, 0.08)

const option = ring(10, 10, 8.8, 'a', 'c', 2)

/** Menus, settings, marks and the cash of agents. */
export const menus = {
  grid: [30, 30, square(2.4, 2.4), square(17.4, 2.4), square(2.4, 17.4), square(17.4, 17.4, 'c')],
  notePlus: [
    36,
    36,
    path('M29 12.5a5 5 0 0 0 5 5M34 27.5a5 5 0 0 0-5 5M8 32.5a5 5 0 0 0-5-5', 'a', '.', 1.8),
    rect(3, 12.5, 31, 20, 4, 'a'),
    disc(18.5, 22.5, 4, 'a'),
    erase(disc(9, 9.5, 9.8, 'a')),
    ring(9, 9.5, 7.2, 'a', 'w', 2),
    path('M9 6.5v6M6 9.5h6', 'a', '.', 2),
  ],
  plusInRing: [26, 26, ring(13, 13, 11.8, 'a'), disc(13, 13, 8.6, 'a'), path('M13 9v8M9 13h8', 'w', '.', 2)],
  agentAndShop: [
    36,
    36,
    ring(11.2, 9.5, 5.3, 'a', '.', 2),
    path('M1.5 31V28.5a9 9 0 0 1 9-9h5V31z', 'a', '.', 2),
    // Only the left half of the person is visible.
    erase(path('M12.6 0H36V36H7.4z', '.', 'a')),
    path('M15.8 3.5L11.5 33', 'a', '.', 2),
    outline('lucide/store', 'a', [14.8, 7.5, 21], 2),
  ],
  briefcase: [36, 36, outline('lucide/briefcase', 'a', [1, 1, 34])],
  smallBank: [36, 36, bank('a', 2)],
  tickedBox: [26, 26, box, path('M8 13.5l3.5 3.5l6.5-7.5', 'a', '.', 2.5)],
  emptyBox: [26, 26, box],
  arrowToCoin: [36, 38.361, group('matrix(1 0 0 -1 0 37.2)', rising), disc(18, 29.2, 8, 'a')],
  coinRising: [36, 36, disc(18, 8.2, 8, 'a'), rising],
  stopwatch: [
    26.385,
    26.385,
    ring(13.2, 13.2, 12.4, 'a', 'w', 1.5),
    ring(13.2, 13.2, 8.2, 'a', '.', 2),
    ring(13.2, 14.5, 2.1, 'a', '.', 1.5),
    path('M13.2 8.7v2.2', 'a', '.', 1.5),
  ],
  female: [26, 26, outline('lucide/venus', 'a', [0, 0, 26], 2)],
  male: [26, 26, outline('lucide/mars', 'a', [0, 0, 26], 2)],
  lockedFingerprint: [53, 51, outline('fingerprint', 'a', [-5, 3, 50]), lock],
  lockedWhiteFingerprint: [53.16, 51.12, outline('fingerprint', 'w', [-5, 3, 50]), lock],
  boltTile: [111.762, 111.893, tileShadow, rect(30, 30, 51.8, 51.9, 17, '.', 'w'), bolt],
  boltTileOn: [111.762, 111.893, tileShadow, rect(31, 31, 49.8, 49.9, 16, 'a', '#f6fff3', 2), bolt],
  solidNetwork: [
    36,
    36,
    path('M10 9L27 17L9 29z', 'a'),
    disc(10, 9, 6, 'a'),
    disc(27, 17, 7, 'a'),
    disc(9, 29, 4.5, 'a'),
  ],
  smallHeadset: [26, 26.465, outline('headset', 'a', [-0.5, -0.7, 27], 2, '..aa')],
  eyeOff: [26, 26, group('matrix(-1 0 0 1 26 0)', outline('eye-off', 'a', [-1.5, -1.5, 29]))],
  eye: [26, 26, outline('eye', 'a', [-1.5, -1.5, 29])],
  chartPanel: [36, 36, chart],
  smallChartPanel: [30, 30, group('scale(0.833)', chart)],
  clockPanel: [
    32,
    31,
    rect(5, 7.5, 26, 22.5, 4, 'a', 'w'),
    path('M9.8 26v-4M13.1 26v-9M16.4 26v-9M19.7 26v-4M26.3 26v-4', 'b', '.', 1.8),
    path('M23 26v-14', 'a', '.', 1.8),
    erase(disc(9.5, 9.5, 10.5, 'a')),
    disc(9.5, 9.5, 8, 'w'),
    outline('history', 'ba', [-1.8, -1.8, 22.6], 1.9),
  ],
  paleSuitcase: [36, 36, pullHandle, rect(6, 11, 24, 20, 4, 'a', 'c'), path('M6 23h24M11 31v3M25 31v3', 'a')],
  phoneHelp: [
    26,
    26,
    rect(2.5, 2, 14.5, 22, 3.5, 'a', 'w', 2),
    disc(9.75, 19.5, 1.4, 'a'),
    badge('question-mark', 18.5, 7.5, 7),
  ],
  bubble: [
    26,
    26,
    outline('message-dots', '...b', [-1, -1, 28], 2),
    outline('message-dots', 'aaa.', [-1, -1, 28], 2.6),
  ],
  listInRing: [
    26,
    26,
    ring(13, 13, 11.5, 'b'),
    path('M11.5 8.5h7M11.5 13h7M11.5 17.5h7M7.5 8.5h.01M7.5 13h.01M7.5 17.5h.01', 'a', '.', 2),
  ],
  bell: [26, 26, outline('bell', 'b', [-1.5, -1.5, 29], 2), erase(disc(20.6, 8.2, 5.5, 'a')), disc(20.6, 8.2, 4, 'a')],
  chosenOption: [20, 20, option, disc(10, 10, 4.8, 'a')],
  emptyOption: [20, 20, option],
  paid: [
    16.385,
    16.385,
    ring(8.2, 8.2, 7.6, 'a', 'w'),
    ring(8.2, 8.2, 4.4, 'a'),
    path('M6.3 8.3l1.4 1.4l2.4-2.7', 'a'),
  ],
  hourglass: [
    16.5,
    16.5,
    ring(8.25, 8.25, 7.4, 'a', 'c'),
    outline('lucide/hourglass', 'a', [3.25, 3.25, 10], 1.1, '..a.'),
  ],
  otherQr: [36, 36, outline('lucide/qr-code', 'a', [-0.5, -0.5, 37], 2.6)],
  redeem: [
    36,
    36,
    path('M20 3h8a4.5 4.5 0 0 1 4.5 4.5v21a4.5 4.5 0 0 1-4.5 4.5h-8', 'a'),
    path('M8 3a4.5 4.5 0 0 0-4.5 4.5M3.5 28.5A4.5 4.5 0 0 0 8 33M13.5 3h1M13.5 33h1M3.5 12.7v.6M3.5 22.7v.6', 'a'),
    disc(25, 18, 3.2, 'a'),
    path('M25 18H9.5M15 12.5L9.5 18l5.5 5.5', 'a'),
  ],
  noteOverHand: [36, 36, hand, halfNote(11, 3, 21, 14, 'a')],
  runner: [36, 36, outline('run', 'a', [-2.5, -3, 42], 2.5), path('M13.25 28.5l3.5-7', 'a', '.', 2.5)],
  circles: [
    30,
    30,
    ring(7.8, 7.8, 5.4, 'a'),
    disc(22.2, 7.8, 6.3, 'a'),
    ring(7.8, 22.2, 5.4, 'a'),
    ring(22.2, 22.2, 5.4, 'a'),
  ],
  gear: [30, 30, outline('settings', 'a.', [-1.5, -1.5, 33]), disc(15, 15, 4.8, 'a')],
  ringGear: [30, 30, outline('settings', 'a.', [-1.5, -1.5, 33]), ring(15, 15, 4.4, 'a')],
  linkedRings: [26, 26, outline('lucide/share-2', 'a', [0, 0, 26], 2)],
  turningArrows: [26, 26, turning(26, 'a')],
  checkedPage: [26, 26, outline('lucide/file', 'b.', [-1.5, 0, 25], 2), badge('check', 18.5, 18.5, 6.8)],
  toggleOn: [29, 18, rect(0, 0, 29, 18, 9, '.', 'a'), disc(20, 9, 7, 'w')],
  toggleOff: [29, 18, rect(0, 0, 29, 18, 9, '.', 'a'), disc(9, 9, 7, 'w')],
  claspWallet: [30, 30, outline('wallet', 'a', [-1.5, -1.5, 33])],
  person: [30, 30, ring(15, 9, 5.6, 'a'), path('M4.5 27v-1.5a7 7 0 0 1 7-7h7a7 7 0 0 1 7 7v1.5z', 'a')],
  checkIn: [
    36,
    36,
    path('M18 34L8.3 21.7a12.3 12.3 0 1 1 19.4 0z', 'a', 'a', 2),
    disc(18, 14, 9.8, '#418b25'),
    path('M13 14.3l3.5 3.5l6.5-7', 'w', '.', 2.6),
  ],
  padlock: [26, 26, outline('lucide/lock', '.a', [0, 0, 26], 2), outline('lucide/lock', 'b.', [0, 0, 26], 2)],
  house: [30, 30, outline('home', 'a', [-1.5, -1.5, 33])],
  solidHouse: [
    30,
    30,
    path('M15 3.2L27 15h-3v9a3 3 0 0 1-3 3H9a3 3 0 0 1-3-3v-9H3z', 'a', 'a', 2.2),
    erase(path('M15 29v-8', 'a', '.', 6)),
  ],
  percentPage: [36, 36, page, badge('percentage', 26, 26)],
  plusPage: [36, 36, page, badge('plus', 26, 26)],
  infoPage: [
    36,
    37,
    outline('lucide/file', '.b', [-1, 0, 34], 2.25, '.w'),
    outline('lucide/file', 'd.', [-1, 0, 34]),
    path('M8.5 13h6M8.5 18h14M8.5 23h7M8.5 28h4', 'b', '.', 1.5),
    erase(disc(25, 26, 11.4, 'a')),
    disc(25, 26, 9.5, 'd'),
    path('M25 21.5h.01M23.5 25.5h1.5v5M22.8 30.5h4.4', 'e', '.', 2.2),
  ],
  circleBack: [36, 36, outline('lucide/rotate-ccw', 'a', [0, 0, 36])],
  deposit: [
    36,
    36,
    path('M18 1.5v7', 'b', '.', 1.5),
    path('M14.5 5.7l3.5 3.5l3.5-3.5', 'a', '.', 1.5),
    halfNote(6, 13.5, 24, 17.5),
    path('M2.5 32h31', 'e', '.', 2.5),
  ],
  emblemBadge: [37, 36, group('translate(0.8 0) scale(0.69)', path(flameEdge, 'w', 'w', 5), flame)],
  nearbyFlame: [
    43.276,
    37.872,
    path('M8.5 32.3a13.5 3 0 1 0 27 0a13.5 3 0 1 0-27 0zM13.5 31.3a8.5 2 0 1 0 17 0a8.5 2 0 1 0-17 0z', 'b', '.', 1),
    group('translate(7.6 -0.5) scale(0.56)', flame),
  ],
} satisfies Drawings
