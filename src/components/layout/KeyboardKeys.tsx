import { createContext } from 'react'
import { Keyboard, Platform, StyleSheet, View } from 'react-native'
import type { KeyboardTypeOptions } from 'react-native'
import { useText } from '@/localisation/strings'
import { TouchableButton } from '../buttons/TouchableButton'
import { NamedIcon } from '../pictures/NamedIcon'
import { TextView } from '../text/TextView'
import { useStyles } from '../theme'
import type { Theme } from '../theme'

/** Where the cursor can be put. */
type Place = Readonly<{ label: string; focus: () => void }>

/** The texts before and after the present one. */
export type LeadingKeys = Readonly<{ previous?: Place; next?: Place }>

/** Takes the keys that the field with the cursor needs above the keyboard, if any. */
export const KeyboardKeysContext = createContext<((keys: LeadingKeys | undefined) => void) | undefined>(undefined)

const forNumbers = new Set<KeyboardTypeOptions | undefined>(['numeric', 'number-pad', 'decimal-pad', 'phone-pad'])

/** So it is with iPhones' keyboards for numbers. */
export const lacksReturnKey = (keyboard: KeyboardTypeOptions | undefined) =>
  Platform.OS === 'ios' && forNumbers.has(keyboard)

const makeStyles = ({ inks, space, touch }: Theme) =>
  StyleSheet.create({
    keys: {
      position: 'absolute',
      insetInline: 0,
      height: touch,
      flexDirection: 'row',
      paddingHorizontal: space(2),
      backgroundColor: inks.card,
      borderTopWidth: StyleSheet.hairlineWidth,
      borderTopColor: inks.line,
    },
    arrow: { alignItems: 'center' },
    done: { marginStart: 'auto', paddingHorizontal: space(2) },
  })

/** Lie on the keyboard, whose upper edge is so far from the lower edge of what they stand in. */
export function KeyboardKeys({ previous, next, bottom }: LeadingKeys & { bottom: number }) {
  const styles = useStyles(makeStyles)
  const text = useText()
  const arrow = (words: string, icon: string, to?: Place) => (
    <TouchableButton
      label={[words, to?.label].filter(Boolean).join(', ')}
      disabled={!to}
      onPress={to?.focus}
      style={styles.arrow}
    >
      <NamedIcon name={icon} ink={to ? 'tone' : 'border'} />
    </TouchableButton>
  )
  return (
    <View style={[styles.keys, { bottom }]}>
      {arrow(text('common.previous'), 'fa fa-chevron-up', previous)}
      {arrow(text('common.next'), 'fa fa-chevron-down', next)}
      <TouchableButton label={text('common.done')} onPress={Keyboard.dismiss} style={styles.done}>
        <TextView weight="semibold" ink="tone">
          {text('common.done')}
        </TextView>
      </TouchableButton>
    </View>
  )
}
