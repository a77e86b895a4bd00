import { Platform, StyleSheet, View } from 'react-native'
import { useStyles } from '../theme'
import type { Theme } from '../theme'

const makeStyles = ({ uiColors, icon, size }: Theme) => {
  const mark = { width: icon.row, height: icon.row, borderWidth: 2, borderColor: uiColors.border } as const
  // Phones would swap left and right in a layout from right to left.
  const corner = {
    ...Platform.select({ web: {}, default: { direction: 'ltr' } as const }),
    transform: [{ rotate: '45deg' }],
  }
  return StyleSheet.create({
    box: { ...mark, borderRadius: size(5), alignItems: 'center', justifyContent: 'center' },
    round: { ...mark, borderRadius: icon.row / 2 },
    chosen: { borderColor: uiColors.accentBackground, backgroundColor: uiColors.accentBackground },
    chosenRound: { borderColor: uiColors.accentBackground, borderWidth: size(6), backgroundColor: uiColors.white },
    wrong: { borderColor: uiColors.error },
    disabled: { borderColor: 'transparent', backgroundColor: uiColors.disabled },
    tick: {
      ...corner,
      width: size(7),
      height: size(12),
      marginTop: -size(2),
      borderRightWidth: 3,
      borderBottomWidth: 3,
      borderRadius: 1.5,
      borderColor: uiColors.white,
    },
    tickOnPage: { borderColor: uiColors.accentText, marginHorizontal: size(6) },
    tickOff: { borderColor: uiColors.textDisabled },
    arrow: {
      ...corner,
      width: size(8),
      height: size(8),
      marginTop: -size(4),
      marginHorizontal: size(4),
      borderRightWidth: 2,
      borderBottomWidth: 2,
      borderRadius: 1,
      borderColor: uiColors.textMuted,
    },
    arrowUp: { marginTop: size(4), borderColor: uiColors.accentText, transform: [{ rotate: '225deg' }] },
  })
}

export type MarkState = { isChosen?: boolean; isDisabled?: boolean; isWrong?: boolean }

export type MarkProps = MarkState & {
  /** The test label of the mark itself. */
  markLabel?: string
}

// Pages may have hundreds of these, so they are plain boxes instead of pictures.

export function TickBox({ isChosen, isDisabled, isWrong, markLabel }: MarkProps) {
  const { box, chosen, wrong, disabled, tick, tickOff } = useStyles(makeStyles)
  return (
    <View testID={markLabel} style={[box, isWrong && wrong, isChosen && chosen, isDisabled && disabled]}>
      {isChosen && <View style={[tick, isDisabled && tickOff]} />}
    </View>
  )
}

/** Marks the chosen row of a list. */
export function Tick() {
  const { tick, tickOnPage } = useStyles(makeStyles)
  return <View style={[tick, tickOnPage]} />
}

export function RadioMark({ isChosen, isDisabled, isWrong, markLabel }: MarkProps) {
  const { round, chosenRound, wrong, disabled } = useStyles(makeStyles)
  return <View testID={markLabel} style={[round, isWrong && wrong, isDisabled && disabled, isChosen && chosenRound]} />
}

/** Shows that a list opens here. */
export function ListArrow({ isOpen = false, testLabel }: { isOpen?: boolean; testLabel?: string }) {
  const { arrow, arrowUp } = useStyles(makeStyles)
  return <View testID={testLabel} style={[arrow, isOpen && arrowUp]} />
}
