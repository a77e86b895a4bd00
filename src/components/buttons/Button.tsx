import { LinearGradient } from 'expo-linear-gradient'
import type { ReactNode } from 'react'
import { StyleSheet, View } from 'react-native'
import type { StyleProp, ViewStyle } from 'react-native'
import { plainWords } from '@/core/text/markup'
import type { UiColor } from '@/core/theme/uiColors'
import { TextView } from '../text/TextView'
import { Pulse } from './Pulse'
import { TouchableButton } from './TouchableButton'
import { useStyles, useTheme } from '../theme'
import type { Theme } from '../theme'

const BORDER = 2

type Look = { color: UiColor; box: ViewStyle }

const makeLooks = ({ uiColors, shadow, space }: Theme) =>
  ({
    /** For the main action of a page. */
    fill: { color: 'white', box: { backgroundColor: uiColors.accentBackground, boxShadow: shadow.button } },
    border: {
      color: 'accentText',
      box: {
        backgroundColor: uiColors.background,
        borderWidth: BORDER,
        borderColor: uiColors.accent,
        paddingHorizontal: space(3) - BORDER,
      },
    },
    /** For leaving a page after everything is done. */
    grey: { color: 'text', box: { backgroundColor: uiColors.chip } },
    text: { color: 'accentText', box: {} },
    /** For a dark page, beside a filled button. */
    white: { color: 'black', box: { backgroundColor: uiColors.white } },
    disabled: { color: 'textDisabled', box: { backgroundColor: uiColors.disabled } },
  }) satisfies Record<string, Look>

type Props = {
  title: string
  variant?: 'fill' | 'border' | 'grey' | 'text' | 'white'
  onPress?: () => void
  disabled?: boolean
  /** Another press counts only after a pause of 2.5 seconds instead of 0.3. */
  isDisableAfterClick?: boolean
  /** False for a button that never sends anything: users who go on tapping it needn't pause (`acceptsPress`). */
  isMain?: boolean
  /** False for a button that pulses once when it appears. It can't be a flexible part of a row. */
  isAlert?: boolean
  allCaps?: boolean
  /** Smaller letters, for buttons beside each other. */
  isSmall?: boolean
  isRound?: boolean
  /** Shown at the edges, beside the title. */
  start?: ReactNode
  end?: ReactNode
  testLabel?: string
  style?: StyleProp<ViewStyle>
}

export function Button({
  title,
  variant = 'fill',
  disabled = false,
  isDisableAfterClick = true,
  isMain = true,
  isAlert = true,
  allCaps = true,
  isSmall = false,
  isRound = false,
  start,
  end,
  style,
  ...rest
}: Props) {
  const { icon, uiColors, radius, size, space } = useTheme()
  const { color, box } = useStyles(makeLooks)[disabled ? 'disabled' : variant]
  const height = size(50)
  const hasSides = !!start || !!end
  const borderRadius = isRound ? height / 2 : radius.card
  const button = (
    <TouchableButton
      {...rest}
      isMain={isMain}
      label={plainWords(title)}
      disabled={disabled}
      isDisableAfterClick={isDisableAfterClick}
      style={[
        {
          minHeight: height,
          flexDirection: 'row',
          gap: space(1),
          paddingHorizontal: space(3),
          alignItems: 'center',
          justifyContent: 'center',
          borderRadius,
        },
        box,
        style,
      ]}
    >
      {variant === 'fill' && !disabled && (
        <LinearGradient
          colors={[uiColors.accentHighlight, uiColors.accentBackground]}
          locations={[0.3, 1]}
          style={[StyleSheet.absoluteFill, { borderRadius }]}
        />
      )}
      {hasSides && <View style={[styles.side, { minWidth: icon.row }]}>{start}</View>}
      <TextView
        isWording
        kind={isSmall ? 'body' : 'heading'}
        weight="bold"
        color={color}
        numberOfLines={2}
        testLabel="tvButtonLabel"
        style={[styles.title, { textTransform: allCaps ? 'uppercase' : 'none' }]}
      >
        {title}
      </TextView>
      {hasSides && <View style={[styles.side, styles.end, { minWidth: icon.row }]}>{end}</View>}
    </TouchableButton>
  )
  return isAlert ? button : <Pulse>{button}</Pulse>
}

const styles = StyleSheet.create({
  title: { flexShrink: 1, textAlign: 'center', letterSpacing: 0.4 },
  /** Both sides have the same width, which keeps the title in the middle. */
  side: { flexGrow: 1, flexBasis: 0, alignItems: 'flex-start' },
  end: { alignItems: 'flex-end' },
})
