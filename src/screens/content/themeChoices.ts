import { images } from '@/assets/images'
import { ThemeType } from '@/core/constants'

export const modes = [
  { value: 'lightTheme', name: 'common.light' },
  { value: 'nightTheme', name: 'common.dark' },
] as const

/** Each with previews of the app in light and dark mode. */
export const accentChoices = [
  {
    value: ThemeType.Theme1,
    name: 'common.pink',
    swatch: { picked: images.CHK01, other: images.CHK02 },
    previews: { lightTheme: images.LIGTH_MODE_01, nightTheme: images.NIGTH_MODE_01 },
  },
  {
    value: ThemeType.Theme2,
    name: 'common.orange',
    swatch: { picked: images.CHK03, other: images.CHK04 },
    previews: { lightTheme: images.LIGTH_MODE_02, nightTheme: images.NIGTH_MODE_02 },
  },
  {
    value: ThemeType.Theme3,
    name: 'common.darkBlue',
    swatch: { picked: images.CHK05, other: images.CHK06 },
    previews: { lightTheme: images.LIGTH_MODE_03, nightTheme: images.NIGTH_MODE_03 },
  },
  {
    value: ThemeType.Theme4,
    name: 'common.lightBlue',
    swatch: { picked: images.CHK07, other: images.CHK08 },
    previews: { lightTheme: images.LIGTH_MODE_04, nightTheme: images.NIGTH_MODE_04 },
  },
] as const
