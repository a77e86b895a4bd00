/*
 * Merges the tables of pictures into one, keyed by file. If two tables name the same file, the one
 * spread later wins.
 */
import { banners } from './banners.ts'
import { brands } from './brands.ts'
import { dialogPictures } from './dialogs.ts'
import { flags } from './flags.ts'
import { general } from './general.ts'
import { gifts } from './gifts.ts'
import type { Pictures } from './kit.ts'
import { themes } from './themes.ts'

export const pictures: Pictures = {
  ...general,
  ...brands,
  ...dialogPictures,
  ...banners,
  ...themes,
  ...gifts,
  ...flags,
}
