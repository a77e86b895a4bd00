import { useMemo } from 'react'
import { findSvg } from '@/assets/svgs'
import type { SvgKey } from '@/assets/svgs'
import { svgOnGround, svgText } from '@/assets/svgText'
import type { Ink } from '@/core/theme/inks'
import { dimens } from '@/core/theme/dimensions'
import { Svg } from '@/platform/views/svg'
import { useTheme } from '../theme'
import type { Theme } from '../theme'

export type IconState = {
  enable?: boolean
  selected?: boolean
  isWhiteColor?: boolean
  /** In place of the theme's two, where icons stand beside words of this ink. */
  ink?: Ink
}

/** A name written in code must be a key. One from the bank may be anything, and shows "?" if it means nothing. */
type Props<Name> = IconState & {
  name?: Name & (string extends Name ? unknown : SvgKey)
  width?: number
  height?: number
  /** The colour that it stands on, where icons with colours of their own could hardly be seen: it has one ink there. */
  ground?: string
}

function inksOf({ colors, inks }: Theme, { enable, selected, isWhiteColor, ink }: IconState) {
  if (ink) return [inks[ink], inks[ink]] as const
  if (isWhiteColor === true) return [colors.white, colors.white] as const
  if (enable === false) return [colors.textSecondary, colors.textSecondary] as const
  if (selected === false) return [inks.quiet, inks.quiet] as const
  return [inks.accent, inks.second] as const
}

/** An icon by its key. The theme and the state colour those that have no colours of their own. */
export function SvgIcon<const Name>({ name, width, height, ground, ...state }: Props<Name>) {
  const theme = useTheme()
  const [a, b] = inksOf(theme, state)
  // White icons stand on the accent, at night, too.
  const night = theme.isNight && !state.isWhiteColor ? theme.inks : undefined
  const text = useMemo(() => {
    const svg = findSvg(name)
    if (ground !== undefined) return svgOnGround(svg, a, ground)
    return svgText(svg, { a, b }, night && { a: night.accent, b: night.second, w: night.card })
  }, [name, a, b, ground, night])
  const usual = theme.size(dimens.serviceIconHeightWidth)
  return <Svg text={text} width={width ?? usual} height={height ?? usual} />
}
