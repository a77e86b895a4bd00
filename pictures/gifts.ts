/*
 * Draws coupon halves and pictures of money gifts, and gives them all the customer palette. Two
 * helpers make the shapes that repeat, a coupon part and an envelope, and a table maps file names
 * to finished drawings. The export at the end wraps the table's entries, so a new picture needs
 * only an entry there. Letters such as 'g' name colours of the palette, while hex values are used
 * as they are.
 */
import { disc, group, path, rect, ring } from '../src/assets/drawing.ts'
import type { Drawing } from '../src/assets/drawing.ts'
import { coin, customer, icon } from './kit.ts'
import type { Pictures } from './kit.ts'

/** One part of a coupon, which its card stretches. The notches are where the parts meet. */
function coupon(height: number, part: 'left' | 'right', fill: string, dash: string): Drawing {
  const width = part === 'left' ? 240 : 102
  // Drawn as the left part: corners of radius 12 on the left, and quarter circles of radius 8 cut
  // out of both corners on the right. The right part is the same outline mirrored, so that its cut
  // corners come to lie at x = 0 and meet those of the left part.
  const half = path(
    `M12 0H${width - 8}a8 8 0 0 0 8 8V${height - 8}a8 8 0 0 0-8 8H12a12 12 0 0 1-12-12V12a12 12 0 0 1 12-12z`,
    '.',
    fill,
  )
  if (part === 'left') return [width, height, half]
  // Only the right part carries the dashed line, so it isn't doubled at the seam. The dashes stay
  // clear of the notches: a height of 50 gives floor(30 / 9) = 3 of them, at 13, 22 and 31, and
  // the last ends at 34.
  const dashes = Array.from({ length: Math.floor((height - 20) / 9) }, (_, index) => `M1.5 ${13 + index * 9}v3`)
  return [width, height, group(`translate(${width} 0) scale(-1 1)`, half), path(dashes.join(''), dash, '.', 1.5)]
}

/** An envelope for money around a point, 60 wide and 80 high. */
const packet = (x: number, y: number, turn = 0, scale = 1) =>
  group(
    `translate(${x} ${y}) rotate(${turn}) scale(${scale})`,
    rect(-30, -40, 60, 80, 8, '.', 'g'),
    path('M-30-32a8 8 0 0 1 8-8h44a8 8 0 0 1 8 8v14c-18 14-42 14-60 0z', '.', 'b'),
    disc(0, -8, 11, 'o'),
    ring(0, -8, 6.5, '#ffe19a', '.', 2),
  )

const drawings: Record<string, Drawing> = {
  'evoucher/img_evoucher_left': coupon(135, 'left', '#414042', '#8a8f99'),
  'evoucher/img_evoucher_right': coupon(135, 'right', '#414042', '#8a8f99'),
  'evoucher/img_evoucher_coupon_white_left': coupon(50, 'left', '#f3f3f5', '#b4b4b4'),
  'evoucher/img_evoucher_coupon_white_right': coupon(50, 'right', '#f3f3f5', '#b4b4b4'),
  'evoucher/img_evoucher_coupon_black_left': coupon(50, 'left', '#414042', '#8a8f99'),
  'evoucher/img_evoucher_coupon_black_right': coupon(50, 'right', '#414042', '#8a8f99'),
  'redpacket/ic_red_packet_banner': [
    342,
    150,
    rect(0, 0, 342, 150, 14, '.', 't'),
    // Phones show only the middle of it: low ones cut off its top and bottom, others its sides.
    disc(171, 75, 46, 'p'),
    packet(106, 81, -12, 0.7),
    packet(171, 75, 0, 0.95),
    packet(236, 81, 12, 0.7),
    coin(64, 47, 0.5),
    coin(278, 47, 0.5),
  ],
  'redpacket/ic_red_packet_empty_view': [130, 130, disc(65, 65, 62, 't'), packet(65, 66, 0, 1.1)],
  'redpacket/ic_red_packet_open_popup': [
    180,
    150,
    disc(90, 75, 70, 'p'),
    coin(90, 32, 1.1),
    coin(54, 52, 0.6),
    coin(126, 52, 0.6),
    rect(50, 62, 80, 80, 9, '.', 'g'),
    path('M50 76l40 30l40-30v-5a9 9 0 0 0-9-9H59a9 9 0 0 0-9 9z', '.', 'b'),
  ],
  'redpacket/ic_trophy': [
    342,
    150,
    rect(0, 0, 342, 150, 0, '.', 't'),
    icon('trophy', 'g', [114, 18, 114], 6),
    coin(86, 92, 0.7),
    coin(258, 64),
    disc(60, 40, 5, 'p'),
    disc(294, 118, 6, 'p'),
  ],
}

/** Coupons and gifts of money. */
export const gifts: Pictures = Object.fromEntries(
  Object.entries(drawings).map(([file, drawing]) => [file, { drawing, palette: customer }]),
)
