import { useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { Button } from '@/components/buttons/Button'
import { CheckBox } from '@/components/choices/CheckBox'
import { DatePickerWidget } from '@/components/dates/DatePickerWidget'
import { Centre } from '@/components/overlays/Frames'
import { OwnedOverlay } from '@/components/overlays/OwnedOverlay'
import { usePanelStyle } from '@/components/overlays/panel'
import { Separator } from '@/components/layout/Separator'
import { useStyles } from '@/components/theme'
import type { Theme } from '@/components/theme'
import type { DayRange } from '@/banking/report/filter'
import { useText } from '@/localisation/strings'
import { showToast } from '@/navigation/overlays/toast'

const makeStyles = ({ space }: Theme) =>
  StyleSheet.create({
    panel: { padding: space(3), gap: space(2) },
    /** Side by side, if both fit. */
    kinds: { flexDirection: 'row', flexWrap: 'wrap', justifyContent: 'space-between', columnGap: space(2) },
    row: { flexDirection: 'row', gap: space(2) },
    share: { flex: 1, paddingHorizontal: space(1) },
    line: { marginHorizontal: 0 },
  })

type Props = {
  /** The days that are chosen at first. */
  range: DayRange
  /** Receives the days that the user has confirmed, or nothing. */
  onClose: (range?: DayRange) => void
}

function Dialog({ range, onClose }: Props) {
  const styles = useStyles(makeStyles)
  const text = useText()
  const [{ from, to }, setDays] = useState(range)
  const [isRange, setRange] = useState(from !== to)

  function agree() {
    if (!isRange) onClose({ from, to: from })
    else if (from <= to) onClose({ from, to })
    else showToast(text('validation.dateGreterValidation'))
  }

  return (
    <Centre aria-label={text('validation.dateSelection')}>
      <View style={[usePanelStyle(), styles.panel]}>
        <View style={styles.kinds}>
          <CheckBox label={text('validation.dateSelection')} isChosen={!isRange} onPress={() => setRange(false)} />
          <CheckBox label={text('common.selectRange')} isChosen={isRange} onPress={() => setRange(true)} />
        </View>
        <Separator style={styles.line} />
        <DatePickerWidget
          fromTitle={isRange ? undefined : text('common.date')}
          FromDate={from}
          FromDatePickerCall={(day) => setDays({ from: day, to })}
          ToDate={isRange ? to : undefined}
          ToDatePickerCall={(day) => setDays({ from, to: day })}
        />
        <Separator style={styles.line} />
        <View style={styles.row}>
          <Button title={text('common.no')} variant="grey" isSmall onPress={() => onClose()} style={styles.share} />
          <Button title={text('common.yes')} isSmall isDisableAfterClick={false} onPress={agree} style={styles.share} />
        </View>
      </View>
    </Centre>
  )
}

/** Asks the user for one day, or for the first and last day of a period. */
export const DateTimeAlertDialog = (props: Props) => (
  <OwnedOverlay>
    <Dialog {...props} />
  </OwnedOverlay>
)
