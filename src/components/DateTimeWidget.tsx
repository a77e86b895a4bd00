import { useRef, useState } from 'react'
import type { ComponentRef } from 'react'
import { StyleSheet, View } from 'react-native'
import { dayLimits, monthsToPick } from '../core/dateLimits'
import { DateTimeUtils } from '../core/dateTime'
import { useText } from '../localisation/strings'
import { pick } from '../navigation/pick'
import { DateTimeInput } from '../platform/dateTimePicker'
import { ListArrow } from './choices/marks'
import { DateTimeDialog } from './DateTimeDialog'
import { FieldButton } from './FieldButton'
import { useFieldBox } from './fieldBox'
import { FieldFrame, spokenLabel } from './FieldFrame'
import type { FieldFrameProps } from './FieldFrame'
import { NamedIcon } from './NamedIcon'
import { TextView } from './TextView'
import { TouchableButton } from './TouchableButton'
import { useTheme } from './theme'

export type DateTimeWidgetProps = FieldFrameProps & {
  /** As written in `format`; "" if there is none. */
  value: string
  mode?: 'date' | 'time'
  /** "monthYear" asks for a month, whatever the mode. */
  type?: string
  /** Of the value, and of what is picked. */
  format?: string
  displayFormat?: string
  allowFutureDate?: boolean
  allowPastDate?: boolean
  /** How many days back one may go. */
  dateRange?: string
  setDateTime: (value: string) => void
  /** Without it the value can't be cleared. */
  onClear?: () => void
  placeHolder?: string
  isDisabled?: boolean
  /** As `NamedIcon` takes it; an arrow, unless given. */
  icon?: string
  isIconLeft?: boolean
}

const DAY = 'YYYY-MM-DD'
const TIME = 'HH:mm'
const MONTH = 'MM/YYYY'

/** A day, a time or a month, picked with what the phone or the browser has for it. */
export function DateTimeWidget(props: DateTimeWidgetProps) {
  const { value, mode = 'date', type, setDateTime, onClear, placeHolder = '', isDisabled = false, ...others } = props
  const { allowFutureDate, allowPastDate, icon, isIconLeft = false, ...rest } = others
  const isMonth = type === 'monthYear'
  const standard = isMonth ? MONTH : mode === 'date' ? DAY : TIME
  const { format = standard, displayFormat = standard, ...frame } = rest
  const { fonts, inks, text: texts } = useTheme()
  const text = useText()
  const field = useRef<ComponentRef<typeof View>>(null)
  const [isInUse, setInUse] = useState(false)
  const box = useFieldBox({ isFocused: isInUse, error: frame.error, isDisabled })
  const openBox = useFieldBox({ isFocused: true })

  const plain = mode === 'date' || isMonth ? DAY : TIME
  const read = (pattern: string) => {
    const written = value === '' ? '' : DateTimeUtils.convertDate(value, pattern, format)
    return /^invalid date$/i.test(written) ? '' : written
  }
  const isBlank = value === '' || /^invalid date$/i.test(value)
  const shown = isBlank ? placeHolder : read(displayFormat) || value
  const report = (picked: string) => {
    if (picked === '') onClear?.()
    else setDateTime(DateTimeUtils.convertDate(picked, format, plain))
  }

  const picture = icon ? <NamedIcon name={icon} /> : <ListArrow />
  const content = (
    <View pointerEvents="none" style={[styles.content, DateTimeInput && isInUse && styles.hidden]}>
      {isIconLeft && icon && picture}
      <TextView
        weight={isBlank ? 'regular' : 'semibold'}
        ink={isDisabled ? 'off' : isBlank ? 'quiet' : 'ink'}
        numberOfLines={1}
        style={styles.fill}
      >
        {shown}
      </TextView>
      {!(isIconLeft && icon) && picture}
    </View>
  )

  async function pickMonth() {
    const { months, current } = monthsToPick({ allowFutureDate, allowPastDate })
    const items = months.map((month) => ({ label: DateTimeUtils.convertDate(month, displayFormat), value: month }))
    const chosen = isBlank ? undefined : { value: read(DAY) }
    const openField = <View style={[openBox, styles.fill]}>{content}</View>
    const item = await pick({
      title: frame.label ?? '',
      items,
      chosen,
      start: items[current],
      anchor: field.current,
      openField,
    })
    if (item) report(String(item.value))
  }

  const request = { mode, value: read(plain), onPick: report, ...(mode === 'date' && dayLimits(props)) }
  const label = spokenLabel(frame)
  return (
    <FieldFrame {...frame}>
      <View ref={field} style={box}>
        {DateTimeInput && !isMonth && !isDisabled ? (
          <DateTimeInput
            {...request}
            label={label}
            isFocused={isInUse}
            onFocusChange={setInUse}
            font={{ fontFamily: fonts.semibold, fontSize: texts.body.fontSize, color: inks.ink }}
          />
        ) : (
          <TouchableButton
            role="combobox"
            label={label}
            aria-valuetext={shown}
            aria-expanded={isInUse}
            disabled={isDisabled}
            onPress={isMonth ? () => void pickMonth() : () => setInUse(true)}
            style={StyleSheet.absoluteFill}
          />
        )}
        {content}
        {onClear && !isBlank && !isDisabled && (
          <FieldButton icon="IC_CLOSE_CIRCLE" label={text('passbook.clear')} onPress={onClear} />
        )}
      </View>
      {isInUse && !DateTimeInput && <DateTimeDialog {...request} onClose={() => setInUse(false)} />}
    </FieldFrame>
  )
}

const styles = StyleSheet.create({
  fill: { flex: 1 },
  hidden: { opacity: 0 },
  content: { flex: 1, flexDirection: 'row', alignItems: 'center' },
})
