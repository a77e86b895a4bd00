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

/** A text field that can get the focus. */
type Target = Readonly<{ label: string; focus: () => void }>

/** The text fields before and after the focused one. */
export type LeadingKeys = Readonly<{ previous?: Target; next?: Target }>

/** Sets the keys for the focused field. Only iPhones show them above the keyboard. */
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
    // These rotate the back arrow.
    up: { transform: [{ rotate: '90deg' }] },
    down: { transform: [{ rotate: '-90deg' }] },
    done: { marginStart: 'auto', paddingHorizontal: space(2) },
  })

/** Keys directly above the keyboard. `bottom` is the height of the keyboard in the parent. */
export function KeyboardKeys({ previous, next, bottom }: LeadingKeys & { bottom: number }) {
  const styles = useStyles(makeStyles)
  const { icon, uiColors } = useTheme()
  const text = useText()
  const arrow = (words: string, side: 'up' | 'down', to?: Target) => (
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
