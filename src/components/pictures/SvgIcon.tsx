import { useMemo } from 'react'
import { findSvg } from '@/assets/svgs'
import type { SvgKey } from '@/assets/svgs'
import { svgOnGround, svgText } from '@/assets/svgText'
import { dimens } from '@/core/theme/dimensions'
import { Svg } from '@/platform/views/svg'
import { useTheme } from '../theme'
import type { Theme } from '../theme'

export type IconState = { enable?: boolean; selected?: boolean; isWhiteColor?: boolean }

/** A name written in code must be a key. One from the bank may be anything, and shows "?" if it means nothing. */
type Props<Name> = IconState & {
  name?: Name & (string extends Name ? unknown : SvgKey)
  width?: number
  height?: number
  /** The colour that it stands on, where icons with colours of their own could hardly be seen: it has one ink there. */
  ground?: string
}

function inksOf({ colors, inks }: Theme, { enable, selected, isWhiteColor }: IconState) {
  if (isWhiteColor === true) return [colors.white, colors.white] as const
  if (enable === false) return [colors.textSecondary, colors.textSecondary] as const
  if (selected === false) return [inks.quiet, inks.quiet] as const
  return [inks.accent, inks.second] as const
}

/** An icon by its key. The theme and the state colour those that have no colours of their own. */
export function SvgIcon<const Name>({ name, width, height, ground, ...state }: Props<Name>) {
  const theme = useTheme()
  const [a, b] = inksOf(theme, state)
  const text = useMemo(
    () => (ground === undefined ? svgText(findSvg(name), { a, b }) : svgOnGround(findSvg(name), a, ground)),
    [name, a, b, ground],
  )
  const usual = theme.size(dimens.serviceIconHeightWidth)
  return <Svg text={text} width={width ?? usual} height={height ?? usual} />
}
