import { erase, path, rect } from '../src/assets/drawing.ts'
import type { DrawingLayer } from '../src/assets/drawing.ts'
import { icon } from './kit.ts'
import type { Picture, Pictures } from './kit.ts'

/** What lies outside a disc. */
const corners = path('M0 0H36V36H0zM18 0a18 18 0 1 0 0 36a18 18 0 1 0 0-36z', '.', 'a')

const round = (...layers: DrawingLayer[]): Picture => ({ drawing: [36, 36, ...layers, erase(corners)] })

const star = (x: number, y: number, size: number, fill: string) =>
  icon('star', '.', [x - size / 2, y - size / 2, size], 0, fill)

/** By the code of the language. */
export const flags: Pictures = {
  'lang/mm': round(
    rect(0, 0, 36, 12, 0, '.', '#fecb00'),
    rect(0, 12, 36, 12, 0, '.', '#34b233'),
    rect(0, 24, 36, 12, 0, '.', '#ea2839'),
    star(18, 18, 30, '#ffffff'),
  ),
  'lang/en': round(
    rect(0, 0, 36, 36, 0, '.', '#20386e'),
    path('M0 0l36 36M36 0L0 36', '#ffffff', '.', 7),
    path('M0 0l36 36M36 0L0 36', '#cf2233', '.', 2.4),
    path('M18 0v36M0 18h36', '#ffffff', '.', 11),
    path('M18 0v36M0 18h36', '#cf2233', '.', 6),
  ),
  'lang/zh': round(
    rect(0, 0, 36, 36, 0, '.', '#de2910'),
    star(12, 16, 16, '#ffde00'),
    star(22, 8, 6, '#ffde00'),
    star(26, 13, 6, '#ffde00'),
    star(26, 20, 6, '#ffde00'),
    star(22, 25, 6, '#ffde00'),
  ),
}
