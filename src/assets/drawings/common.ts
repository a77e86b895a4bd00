import { dashed, disc, erase, outline, path, rect, ring, together } from '../drawing'
import { arrow, flame, phone, turning } from './parts'
import type { Drawings } from './table'

const wallet = outline('wallet', 'ab', [0, 4, 34], 2.2)

/** The corners of a scanning frame. */
const corners = (start: number, size: number) =>
  outline('scan', '.bbbb', [start - size / 8, start - size / 8, size * 1.25])

/** Two sheets, one in front of the other. */
const sheets = (color: string) => together(rect(1, 4, 17, 21.5, 3, color), path('M5 1h12.5a3 3 0 0 1 3 3v17', color))

/** Drawings that the app's own code uses. */
export const common = {
  filter: [30, 30, ring(15, 15, 13, 'a'), path('M9 10.5h12M11.5 15.5h7M14 20.5h2', 'a')],
  photos: [
    36,
    36,
    outline('lucide/images', 'bbba', [1, 1, 34], 2.25, '...c'),
    outline('lucide/images', 'b.b.', [1, 1, 34]),
  ],
  bolt: [36, 36, outline('lucide/zap', 'a', [1, 1, 34], 2.25, 'c')],
  scannedFingerprint: [36, 36, corners(1, 34), outline('fingerprint', 'a', [6, 6, 24], 2)],
  fingerprint: [36, 36, corners(3, 30), outline('fingerprint', 'a', [7.5, 7.5, 21], 1.8)],
  pageDown: [36, 36, outline('lucide/file-down', 'aabb', [1, 1, 34])],
  pin: [36, 36, ring(18, 13, 11, 'a'), disc(18, 13, 6, 'b'), path('M18 24v10', 'a')],
  nearbyPin: [26, 26, ring(13, 9, 7.5, 'b'), disc(13, 9, 4.2, 'a'), path('M13 16.5v8', 'b')],
  share: [36, 36, outline('share-2', 'abb', [1, 0, 34])],
  closeInRing: [26.5, 26.5, ring(13.25, 13.25, 11.5, 'a', 'w'), path('M9.25 9.25l8 8m0-8l-8 8', 'a')],
  copy: [26, 26, outline('lucide/copy', '.a', [0.5, 0.5, 25], 2), dashed(rect(8, 8, 16, 16, 3, 'b', '.', 2))],
  languages: [26, 26, outline('lucide/languages', 'aaaabb', [0.5, 0.5, 25])],
  refund: [39, 39, turning(39, 'd')],
  largeRefund: [40, 40, turning(40, 'd')],
  info: [26, 26, outline('info-circle', 'a', [-1.5, -1.5, 29])],

  success: [150, 150, ring(75, 75, 66, '#737373', '.', 6), path('M45 77l21 21l40-44', 'a', '.', 13)],
  failure: [150, 150, ring(75, 75, 66, '#737373', '.', 6), path('M51 51l48 48m0-48l-48 48', '#e64646', '.', 13)],
  pending: [150, 150, ring(75, 75, 66, '#737373', '.', 6), outline('alert-triangle', '#ffb70f', [29, 24, 92], 8)],
  reversed: [
    150,
    150,
    ring(75, 75, 66, '#737373', '.', 6),
    outline('rotate-clockwise', 'a', [24, 24, 102], 9),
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
  flame: [50, 50, flame],
  leafMark: [
    50,
    50,
    path('M25 1C42 14 42 36 25 49C8 36 8 14 25 1z', '.', '#0d4f9e'),
    path('M25 13C37 22 37 36 25 45C13 36 13 22 25 13z', '.', '#fbea26'),
    path('M25 21C33 27 33 37 25 43C17 37 17 27 25 21z', '.', '#67b548'),
  ],

  bankToPhone: [
    35.1,
    25,
    outline('building-bank', 'a', [-1, 3.5, 18], 1.4),
    phone(21.5, 1, 12.5, 23, 'right'),
    arrow('right', 20.5, 12.5, 11),
  ],
  phoneToBank: [
    37.1,
    25,
    phone(1, 1, 12.5, 23),
    outline('building-bank', 'a', [20, 3.5, 18], 1.4),
    arrow('right', 15, 12.5, 11),
  ],
  phoneToPerson: [
    33.002,
    25,
    phone(1, 1, 12.5, 23),
    outline('user', 'a', [17, 2.5, 20], 1.5),
    arrow('right', 15, 12.5, 11),
  ],
  emblemBank: [
    35,
    35,
    path('M3 13L17.5 3L32 13z', 'a'),
    disc(17.5, 9.7, 1.8, 'a'),
    path('M8 17.5v8M17.5 17.5v8M27 17.5v8M6 29h23M10 33h22M3 33h.01', 'a'),
  ],
  intoWallet: [34.003, 36.865, wallet, arrow('down', 10, 9, 18)],
  outOfWallet: [34.003, 36.864, wallet, arrow('up', 10, 9, 18)],
  coinsIntoWallet: [
    32.266,
    35,
    outline('wallet', 'ab', [-2, 6, 33]),
    erase(disc(12, 11, 6.5, 'a'), disc(21, 5, 5.5, 'a')),
    ring(12, 9, 4, 'b'),
    ring(21, 4.5, 3.2, 'b'),
  ],
  notice: [22, 22, outline('notification', 'a', [-1, -1, 24], 1.8), disc(17, 10.9, 0.9, 'a')],
  unreadNotice: [
    19.746,
    19.499,
    path(
      'M9.3 3.4H4.4a2.8 2.8 0 0 0-2.8 2.8v9a2.8 2.8 0 0 0 2.8 2.8h9a2.8 2.8 0 0 0 2.8-2.8V13.3M16.2 10.4h.01',
      'a',
      '.',
      1.6,
    ),
    disc(15.4, 4.2, 3.9, '#ff6435'),
  ],
  statement: [
    21.507,
    26.5,
    sheets('a'),
    outline('currency-dollar', 'b', [4, 4.5, 11], 1.5),
    path('M5 17.5h5M13 17.5h1.5', 'b'),
    path('M5 21h9', 'a'),
  ],
  passbook: [
    21.5,
    26.5,
    sheets('a'),
    outline('currency-dollar', 'a', [4, 4.5, 11], 1.5),
    path('M5 17.5h5M13 17.5h1.5M5 21h9', 'a'),
  ],
} satisfies Drawings
