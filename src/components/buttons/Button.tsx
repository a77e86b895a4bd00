import { LinearGradient } from 'expo-linear-gradient'
import type { ReactNode } from 'react'
import { StyleSheet, View } from 'react-native'
import type { StyleProp, ViewStyle } from 'react-native'
import { plainWords } from '@/core/text/markup'
import type { Ink } from '@/core/theme/inks'
import { TextView } from '../text/TextView'
import { TouchableButton } from './TouchableButton'
import { useStyles, useTheme } from '../theme'
import type { Theme } from '../theme'

const BORDER = 2

type Look = { ink: Ink; box: ViewStyle }

const makeLooks = ({ inks, shadow, space }: Theme) =>
  ({
    /** The one way on. */
    fill: { ink: 'white', box: { backgroundColor: inks.ground, boxShadow: shadow.button } },
    border: {
      ink: 'tone',
      box: {
        backgroundColor: inks.page,
        borderWidth: BORDER,
        borderColor: inks.accent,
        paddingHorizontal: space(3) - BORDER,
      },
    },
    /** A way out once all is done. */
    grey: { ink: 'ink', box: { backgroundColor: inks.chip } },
    text: { ink: 'tone', box: {} },
    /** Beside a filled one, on a dark page. */
    white: { ink: 'black', box: { backgroundColor: inks.white } },
    disabled: { ink: 'off', box: { backgroundColor: inks.disabled } },
  }) satisfies Record<string, Look>

type Props = {
  title: string
  variant?: 'fill' | 'border' | 'grey' | 'text' | 'white'
  onPress?: () => void
  disabled?: boolean
  /** Whether another press counts only after 2.5 seconds; otherwise after 0.3. */
  isDisableAfterClick?: boolean
  allCaps?: boolean
  /** Smaller letters, for buttons beside each other. */
  isSmall?: boolean
  isRound?: boolean
  /** At the edges, beside the title. */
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
  allCaps = true,
  isSmall = false,
  isRound = false,
  start,
  end,
  style,
  ...rest
}: Props) {
  const { icon, inks, radius, size, space } = useTheme()
  const { ink, box } = useStyles(makeLooks)[disabled ? 'disabled' : variant]
  const height = size(50)
  const hasSides = !!start || !!end
  const borderRadius = isRound ? height / 2 : radius.card
  return (
    <TouchableButton
      {...rest}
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
          colors={[inks.lit, inks.ground]}
          locations={[0.3, 1]}
          style={[StyleSheet.absoluteFill, { borderRadius }]}
        />
      )}
      {hasSides && <View style={[styles.side, { minWidth: icon.row }]}>{start}</View>}
      <TextView
        isWording
        kind={isSmall ? 'body' : 'heading'}
        weight="bold"
        ink={ink}
        numberOfLines={2}
        style={[styles.title, { textTransform: allCaps ? 'uppercase' : 'none' }]}
      >
        {title}
      </TextView>
      {hasSides && <View style={[styles.side, styles.end, { minWidth: icon.row }]}>{end}</View>}
    </TouchableButton>
  )
}

const styles = StyleSheet.create({
  title: { flexShrink: 1, textAlign: 'center', letterSpacing: 0.4 },
  /** Both are equally wide, so the title stands in the middle. */
  side: { flexGrow: 1, flexBasis: 0, alignItems: 'flex-start' },
  end: { alignItems: 'flex-end' },
})
