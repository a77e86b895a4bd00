import { useRef, useState } from 'react'
import type { ComponentRef } from 'react'
import { StyleSheet, View } from 'react-native'
import { dayLimits, monthsToPick } from '@/core/time/dateLimits'
import type { DateRules } from '@/core/time/dateLimits'
import { dateValue } from '@/core/time/dateValue'
import { useText } from '@/localisation/strings'
import { pick } from '@/navigation/overlays/pick'
import { DateTimeInput } from '@/platform/views/dateTimePicker'
import { ListArrow } from '../choices/marks'
import { FieldButton } from '../fields/FieldButton'
import { useFieldBox } from '../fields/fieldBox'
import { FieldFrame, spokenLabel, spokenState } from '../fields/FieldFrame'
import type { FieldFrameProps } from '../fields/FieldFrame'
import { NamedIcon } from '../pictures/NamedIcon'
import { TextView } from '../text/TextView'
import { DateTimeTouch, FieldTouch } from './DateTimeTouch'

type Props = FieldFrameProps &
  DateRules & {
    /** In the given `format`; "" if there is none. */
    value: string
    mode?: 'date' | 'time'
    /** With "monthYear", the user chooses a month, whatever the mode. */
    type?: string
    /** The format of `value`, and of the value for `setDateTime`. */
    format?: string
    displayFormat?: string
    setDateTime: (value: string) => void
    /** Without it the value can't be cleared. */
    onClear?: () => void
    placeHolder?: string
    isDisabled?: boolean
    /** A name for `NamedIcon`; an arrow by default. */
    icon?: string
    isIconLeft?: boolean
  }

/** A field for a day, a time or a month. Days and times use the picker of the phone or the browser. */
export function DateTimeWidget(props: Props) {
  const { value, mode = 'date', type, setDateTime, onClear, placeHolder, isDisabled = false, icon, ...rest } = props
  const {
    format,
    displayFormat,
    isIconLeft = false,
    allowFutureDate,
    allowPastDate,
    dateRange,
    firstDay,
    ...frame
  } = rest
  const rules = { allowFutureDate, allowPastDate, dateRange, firstDay }
  const kind = type === 'monthYear' ? 'month' : mode
  const text = useText()
  const field = useRef<ComponentRef<typeof View>>(null)
  const [isInUse, setInUse] = useState(false)
  const box = useFieldBox({ isFocused: isInUse, error: frame.error, isDisabled })
  const openBox = useFieldBox({ isFocused: true })

  const { isBlank, shown, plain, fromPlain } = dateValue({ kind, value, format, displayFormat })
  const report = (picked: string) => (picked === '' ? onClear?.() : setDateTime(fromPlain(picked)))
  const touch = { label: spokenLabel(frame), state: spokenState(frame), shown, isDisabled }

  async function pickMonth() {
    const { months, current } = monthsToPick(rules)
    const items = months.map((month) => ({
      value: month,
      label: dateValue({ kind, value: month, format: 'YYYY-MM-DD', displayFormat }).shown,
    }))
    const item = await pick({
      title: frame.label ?? '',
      items,
      chosen: plain === '' ? undefined : { value: plain },
      start: items[current],
      anchor: field.current,
      openField: <View style={[openBox, styles.fill, styles.edge]} />,
    })
    if (item) report(String(item.value))
  }

  return (
    <FieldFrame {...frame}>
      <View ref={field} style={box}>
        {kind === 'month' ? (
          <FieldTouch {...touch} onPress={() => void pickMonth()} />
        ) : (
          <DateTimeTouch
            {...touch}
            {...(kind === 'date' && dayLimits(rules))}
            mode={kind}
            value={plain}
            onPick={report}
            isInUse={isInUse}
            onUse={setInUse}
          />
        )}
        <View pointerEvents="none" style={[styles.content, DateTimeInput && isInUse && styles.unseen]}>
          {icon && isIconLeft && <NamedIcon name={icon} />}
          <TextView
            weight={isBlank ? 'regular' : 'semibold'}
            color={isDisabled ? 'textDisabled' : isBlank ? 'textMuted' : 'text'}
            numberOfLines={2}
            style={styles.fill}
          >
            {isBlank ? placeHolder : shown}
          </TextView>
          {icon ? !isIconLeft && <NamedIcon name={icon} /> : <ListArrow />}
        </View>
        {onClear && !isBlank && !isDisabled && (
          <FieldButton icon="IC_CLOSE_CIRCLE" label={text('passbook.clear')} onPress={onClear} />
        )}
      </View>
    </FieldFrame>
  )
}

const styles = StyleSheet.create({
  fill: { flex: 1 },
  edge: { backgroundColor: 'transparent' },
  content: { flex: 1, flexDirection: 'row', alignItems: 'center', gap: 6 },
  /** Hidden while the browser's date input is visible. */
  unseen: { opacity: 0 },
})
