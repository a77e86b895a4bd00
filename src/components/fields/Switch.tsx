import { StyleSheet, Switch as Control, View } from 'react-native'
import type { StyleProp, ViewStyle } from 'react-native'
import { plainWords } from '@/core/text/markup'
import { textEnd } from '@/platform/screen/mirror'
import { acceptsPress } from '@/platform/screen/pressGuard'
import { Separator } from '../layout/Separator'
import { TextView } from '../text/TextView'
import { useStyles, useTheme } from '../theme'
import type { Theme } from '../theme'

const makeStyles = ({ uiColors, space, touch }: Theme) => ({
  ...StyleSheet.create({
    row: { flexDirection: 'row', alignItems: 'center', minHeight: touch, gap: space(2) },
    reverse: { flexDirection: 'row-reverse' },
    line: { marginHorizontal: 0 },
    label: { flex: 1 },
  }),
  track: { true: uiColors.moneyIn, false: uiColors.border },
  trackOff: { true: uiColors.disabled, false: uiColors.disabled },
})

type Colours = Readonly<{ true?: string; false?: string }>

type Props = {
  label: string
  value: boolean
  onValueChange: (value: boolean) => void
  isRequired?: boolean
  isDisabled?: boolean
  /** Puts the label behind the switch. */
  reverse?: boolean
  separator?: boolean
  /** The theme's colours by default. */
  trackColor?: Colours
  thumbColor?: Colours
  backgroundColor?: string
  style?: StyleProp<ViewStyle>
}

/** The phone's own switch. A press on the label turns it, too. */
export function Switch({ label, value, onValueChange, isRequired, isDisabled, reverse, separator, ...look }: Props) {
  const { trackColor, thumbColor, backgroundColor, style } = look
  const { uiColors } = useTheme()
  const styles = useStyles(makeStyles)
  const thumb = thumbColor?.[`${value}`] ?? uiColors.white
  return (
    <View style={style}>
      <View style={[styles.row, reverse && styles.reverse, { backgroundColor }]}>
        <TextView
          isWording
          isRequired={isRequired}
          weight="semibold"
          color={isDisabled ? 'textDisabled' : 'text'}
          aria-hidden
          onPress={isDisabled ? undefined : () => onValueChange(!value)}
          style={[styles.label, reverse && { textAlign: textEnd() }]}
        >
          {label}
        </TextView>
        <Control
          // Browsers read the first one, phones the second one.
          aria-label={plainWords(label)}
          accessibilityLabel={plainWords(label)}
          value={value}
          disabled={isDisabled}
          onValueChange={(next) => {
            if (acceptsPress()) onValueChange(next)
          }}
          trackColor={{ ...(isDisabled ? styles.trackOff : styles.track), ...trackColor }}
          thumbColor={thumb}
          // In browsers, this is the colour while the switch is on.
          {...{ activeThumbColor: thumb }}
        />
      </View>
      {separator && <Separator style={styles.line} />}
    </View>
  )
}
