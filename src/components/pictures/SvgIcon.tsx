import { useMemo } from 'react'
import { findSvg } from '@/assets/svgs'
import type { SvgKey } from '@/assets/svgs'
import { svgOnBackground, svgText } from '@/assets/svgText'
import { dimens } from '@/core/theme/dimensions'
import { Svg } from '@/platform/views/svg'
import { useTheme } from '../theme'
import type { Theme } from '../theme'

export type IconState = {
  enable?: boolean
  selected?: boolean
  isWhiteColor?: boolean
}

/** A name in the code must be a key. A name from the bank may be anything, and shows "?" if it is unknown. */
type Props<Name> = IconState & {
  name?: Name & (string extends Name ? unknown : SvgKey)
  width?: number
  height?: number
  /** The colour behind the icon. On it, icons with colours of their own are drawn in one colour, to stay visible. */
  background?: string
  testLabel?: string
}

function iconColorsOf({ colors, uiColors }: Theme, { enable, selected, isWhiteColor }: IconState) {
  if (isWhiteColor === true) return [colors.white, colors.white] as const
  if (enable === false) return [colors.textSecondary, colors.textSecondary] as const
  // The bottom menu has these beside its packaged pictures, which have the colour of texts.
  if (selected === false) return [uiColors.text, uiColors.text] as const
  return [uiColors.accent, uiColors.iconSecondary] as const
}

/** An icon by its key. Icons without their own colours get those of the theme and the state. */
export function SvgIcon<const Name>({ name, width, height, background, testLabel, ...state }: Props<Name>) {
  const theme = useTheme()
  const [a, b] = iconColorsOf(theme, state)
  // White icons are on the accent colour, in dark mode, too.
  const night = theme.isNight && !state.isWhiteColor ? theme.uiColors : undefined
  const text = useMemo(() => {
    const svg = findSvg(name)
    if (background !== undefined) return svgOnBackground(svg, a, background)
    return svgText(svg, { a, b }, night && { a: night.accent, b: night.iconSecondary, w: night.card })
  }, [name, a, b, background, night])
  const usual = theme.size(dimens.serviceIconHeightWidth)
  return <Svg text={text} width={width ?? usual} height={height ?? usual} testID={testLabel} />
}
