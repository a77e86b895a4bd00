import { disc, path, rect, together } from '../src/assets/drawing.ts'
import type { Drawing, DrawingLayer } from '../src/assets/drawing.ts'
import { customer, icon, pair } from './kit.ts'
import type { Pictures } from './kit.ts'

/** The picture above the text of an alert. */
const scene = (motif: DrawingLayer): Drawing => [
  370,
  161,
  rect(75, 22, 220, 118, 59, '.', 's'),
  motif,
  disc(60, 60, 5, 'p'),
  disc(318, 104, 6, 'p'),
  disc(304, 34, 4, 'p'),
  disc(76, 128, 4, 'p'),
]

const object = (name: string, palette: string) => scene(icon(name, palette, [133, 29, 103], 6))
const outcome = (background: string, line: string) =>
  scene(together(disc(185, 81, 40, background), path(line, 'w', '.', 8)))

const dialogs: Record<string, Drawing> = {
  dialog_force_update: object('device-mobile-down', 'mmmbb'),
  dialog_header: [150, 150, disc(75, 75, 75, 's'), icon('speakerphone', 'bmm', [27, 27, 96], 6)],
  failure: outcome('#d52222', 'M171 67l28 28m0-28l-28 28'),
  logout: object('door-exit', 'mmmb'),
  network_error: object('wifi-off', 'mmmbb'),
  question_icon: object('info-circle', 'mb'),
  session: object('clock-pause', 'mbbb'),
  success: outcome('g', 'M167 82l12 12l24-25'),
  warning: object('alert-triangle', 'bmb'),
}

const red = { ...customer, m: '#e5484d', b: '#f08a8a', s: '#f08a8a1f', p: '#f6bcbc' }

export const dialogPictures: Pictures = {
  ...Object.assign(
    {},
    ...Object.entries(dialogs).map(([name, drawing]) => pair(`dialogs/CA/${name}`, `dialogs/PA/${name}`, drawing)),
  ),
  'dialogs/delete': { drawing: object('trash', 'mbbmm'), palette: red },
  'dialogs/question_mark_icon': { drawing: [32, 32, icon('help-circle', '#707070', [0, 0, 32], 2.6)] },
}
