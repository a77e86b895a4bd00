import { dashed, disc, erase, group, outline, path, rect, ring, together } from '../drawing'
import { arrow, flame, phone, phoneToPerson, turning, wallet } from './parts'
import type { Drawings } from './table'

/** The corners of a scanning frame. */
const corners = (start: number, size: number) =>
  outline('scan', '.bbbb', [start - size / 8, start - size / 8, size * 1.25])

/** Two sheets, one in front of the other. */
const sheets = (color: string) => together(rect(1, 4, 17, 21.5, 3, color), path('M5 1h12.5a3 3 0 0 1 3 3v17', color))

/** A bank for the left part of a canvas with a phone. */
const smallBank = (x: number) =>
  together(
    path(`M${x + 0.3} 9.3L${x + 6.7} 4.6l6.4 4.7zM${x + 3} 12.3h10.2M${x + 0.3} 21h12.8`, 'a', '.', 1.4),
    path(`M${x + 2.3} 15v3.3M${x + 6.7} 15v3.3M${x + 11.1} 15v3.3`, 'a', '.', 1.4),
    disc(x + 0.3, 12.3, 0.9, 'a'),
  )

/** A square whose upper right corner is free for a badge. */
const noticeFrame = path(
  'M9.3 3.4H4.4a2.8 2.8 0 0 0-2.8 2.8v9a2.8 2.8 0 0 0 2.8 2.8h9a2.8 2.8 0 0 0 2.8-2.8V13.3M16.2 10.4h.01',
  'a',
  '.',
  1.6,
)

/** Drawings that the app's own code uses. */
export const common = {
  filter: [30, 30, ring(15, 15, 13, 'a'), path('M9 10.5h12M11.5 15.5h7M14 20.5h2', 'a')],
  photos: [
    36,
    36,
    path('M6.5 11.5H6a4 4 0 0 0-4 4V30a4 4 0 0 0 4 4h14.5a4 4 0 0 0 4-4v-.5', 'b'),
    path('M11.5 20.5l5.5-6.5l5 5l3.5-3l8.5 4a4.5 4.5 0 0 1-4.5 4.5h-14a4 4 0 0 1-4-4z', '.', 'c'),
    path('M11.5 20.5l5.5-6.5l5 5l3.5-3l8.5 4', 'a', '.', 2),
    rect(11.5, 2, 22.5, 22.5, 4, 'a'),
    disc(26.5, 9.5, 2.2, 'a'),
  ],
  bolt: [36, 36, outline('lucide/zap', 'a', [1, 1, 34], 2.25, 'c')],
  scannedFingerprint: [36, 36, corners(1, 34), outline('fingerprint', 'a', [4, 4, 28])],
  fingerprint: [36, 36, corners(3, 30), outline('fingerprint', 'a', [7.5, 7.5, 21], 1.8)],
  pageDown: [
    36,
    36,
    outline('lucide/file', 'a', [1, 1, 34]),
    path('M18 15.5V28M12.5 22.5L18 28l5.5-5.5', 'b', '.', 2.6),
  ],
  pin: [36, 36, ring(18, 13, 11, 'a'), disc(18, 13, 7.8, 'b'), path('M18 24v10', 'a')],
  nearbyPin: [26, 26, ring(13, 9, 7.5, 'b'), disc(13, 9, 5.2, 'a'), path('M13 16.5v8', 'b')],
  share: [36, 36, outline('share-2', 'abb', [1, 0, 34])],
  closeInRing: [26.5, 26.5, ring(13.25, 13.25, 11.5, 'a', 'w'), path('M9.25 9.25l8 8m0-8l-8 8', 'a')],
  copy: [26, 26, outline('lucide/copy', '.a', [0.5, 0.5, 25], 2), dashed(rect(8, 8, 16, 16, 3, 'b', '.', 2))],
  languages: [26, 26, outline('lucide/languages', 'aaaabb', [0.5, 0.5, 25])],
  refund: [39, 39, turning(39, 'd')],
  largeRefund: [40, 40, turning(40, 'd')],
  info: [26, 26, ring(13, 13, 11.5, 'a'), path('M13 7.8h.01M11.5 12H13v6M10.8 18h4.4', 'a', '.', 2)],

  success: [150, 150, ring(75, 75, 66, '#737373', '.', 6), path('M45 77l21 21l40-44', 'a', '.', 13)],
  failure: [150, 150, ring(75, 75, 66, '#737373', '.', 6), path('M51 51l48 48m0-48l-48 48', '#e64646', '.', 13)],
  pending: [150, 150, ring(75, 75, 66, '#737373', '.', 6), outline('alert-triangle', '#ffb70f', [29, 24, 92], 8)],
  reversed: [
    150,
    150,
    ring(75, 75, 66, '#737373', '.', 6),
    group('matrix(-1 0 0 1 150 0)', outline('lucide/rotate-ccw', 'a', [24, 24, 102], 9)),
    outline('currency-dollar', '#737373', [50, 50, 50], 7),
  ],

  solidCamera: [24, 24, outline('camera', 'aa', [-1, -1, 26], 2, 'a'), erase(ring(12, 13, 4.2, 'a', '.', 1.6))],
  writtenPage: [
    512,
    512,
    outline('lucide/file', 'a', [16, 0, 480], 34),
    erase(outline('pencil', 'a', [30, 216, 240], 90, 'a')),
    outline('pencil', 'b', [30, 216, 240], 28),
    path('M70 478h190', 'b', '.', 28),
  ],
  flame: [50, 50, group('translate(4.6 4.6) scale(0.815)', flame)],
  leafMark: [
    50,
    50,
    path('M25 1C42 14 42 36 25 49C8 36 8 14 25 1z', '.', '#0d4f9e'),
    path('M25 13C37 22 37 36 25 45C13 36 13 22 25 13z', '.', '#fbea26'),
    path('M25 21C33 27 33 37 25 43C17 37 17 27 25 21z', '.', '#67b548'),
  ],

  bankToPhone: [35.1, 25, smallBank(1), phone(21.5, 1, 12.5, 23, 'right'), arrow('right', 20.5, 12.5, 11)],
  phoneToBank: [
    37.1,
    25,
    phone(1, 1, 12.5, 23),
    group('matrix(-1 0 0 1 37.1 0)', smallBank(1)),
    arrow('right', 15, 12.5, 11),
  ],
  phoneToPerson: [33.002, 25, phoneToPerson],
  emblemBank: [
    35,
    35,
    path('M3 13L17.5 3L32 13z', 'a'),
    disc(17.5, 9.7, 1.8, 'a'),
    path('M8 17.5v8M17.5 17.5v8M27 17.5v8M6 29h23M10 33h22M3 33h.01', 'a'),
  ],
  intoWallet: [34.003, 36.865, wallet(1.5, 13, 31, 22.5, 19, 2.2), arrow('down', 9.5, 12, 20)],
  outOfWallet: [34.003, 36.864, wallet(1.5, 13, 31, 22.5, 19, 2.2), arrow('up', 9.5, 10.5, 20)],
  coinsIntoWallet: [
    32.266,
    35,
    wallet(1.3, 14, 29.6, 19.6, 19.5, 2),
    path('M5.4 19.5v6.3M5.4 29v.01', 'b', '.', 1.4),
    ring(9, 12.5, 3.8, 'b'),
    ring(17.5, 5, 3.2, 'b'),
    path('M17.5 10.6v1M26 4.8v3.4M24.3 6.5h3.4', 'b', '.', 1.6),
  ],
  notice: [22, 22, group('translate(1 1.6)', noticeFrame, ring(15.4, 4.2, 3.1, 'a', '.', 1.6))],
  unreadNotice: [19.746, 19.499, noticeFrame, disc(15.4, 4.2, 3.9, '#ff6435')],
  statement: [
    21.507,
    26.5,
    sheets('a'),
    path('M5.2 7.5h8.6M5.2 22.1h8.6', 'a', '.', 1.5),
    outline('currency-dollar', 'b', [5.3, 9.1, 8.4], 1.4),
    path('M5.2 19.2h4M12.6 19.2h1.2', 'b', '.', 1.5),
  ],
  passbook: [
    21.5,
    26.5,
    sheets('a'),
    path('M5.2 7.5h8.6M5.2 22.1h8.6M5.2 19.2h4M12.6 19.2h1.2', 'a', '.', 1.5),
    outline('currency-dollar', 'a', [5.3, 9.1, 8.4], 1.4),
  ],
} satisfies Drawings
