import { createContext } from 'react'
import { Keyboard, StyleSheet, View } from 'react-native'
import { compose } from '@/assets/drawing'
import { messages } from '@/assets/drawings/messages'
import { useText } from '@/localisation/strings'
import { Svg } from '@/platform/views/svg'
import { TouchableButton } from '../buttons/TouchableButton'
import { TextView } from '../text/TextView'
import { useStyles, useTheme } from '../theme'
import type { Theme } from '../theme'

/** Where the cursor can be put. */
type Place = Readonly<{ label: string; focus: () => void }>

/** The texts before and after the present one. */
export type LeadingKeys = Readonly<{ previous?: Place; next?: Place }>

/** Takes the keys for the field with the cursor. Only iPhones have them above the keyboard. */
export const KeyboardKeysContext = createContext<((keys: LeadingKeys) => void) | undefined>(undefined)

const makeStyles = ({ uiColors, space, touch }: Theme) =>
  StyleSheet.create({
    keys: {
      position: 'absolute',
      insetInline: 0,
      height: touch,
      flexDirection: 'row',
      paddingHorizontal: space(2),
      backgroundColor: uiColors.card,
      borderTopWidth: StyleSheet.hairlineWidth,
      borderTopColor: uiColors.divider,
    },
    arrow: { alignItems: 'center' },
    // The arrow of the way back, turned.
    up: { transform: [{ rotate: '90deg' }] },
    down: { transform: [{ rotate: '-90deg' }] },
    done: { marginStart: 'auto', paddingHorizontal: space(2) },
  })

/** Lie on the keyboard, whose upper edge is so far from the lower edge of what they stand in. */
export function KeyboardKeys({ previous, next, bottom }: LeadingKeys & { bottom: number }) {
  const styles = useStyles(makeStyles)
  const { icon, uiColors } = useTheme()
  const text = useText()
  const arrow = (words: string, side: 'up' | 'down', to?: Place) => (
    <TouchableButton
      label={[words, to?.label].filter(Boolean).join(', ')}
      disabled={!to}
      onPress={to?.focus}
      style={styles.arrow}
    >
      <View style={styles[side]}>
        <Svg
          text={compose(messages.back, { a: to ? uiColors.accentText : uiColors.border })}
          width={icon.row}
          height={icon.row}
        />
      </View>
    </TouchableButton>
  )
  return (
    <View style={[styles.keys, { bottom }]}>
      {arrow(text('common.previous'), 'up', previous)}
      {arrow(text('common.next'), 'down', next)}
      <TouchableButton label={text('common.done')} onPress={Keyboard.dismiss} style={styles.done}>
        <TextView weight="semibold" color="accentText">
          {text('common.done')}
        </TextView>
      </TouchableButton>
    </View>
  )
}
