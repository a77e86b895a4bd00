import Picker from '@react-native-community/datetimepicker'
import { useLayoutEffect } from 'react'
import type { ComponentType } from 'react'
import { Platform, useColorScheme } from 'react-native'
import { ensureContrast } from '@/core/theme/contrast'
import { DateTimeUtils } from '@/core/time/dateTime'
import { guardPresses } from '../screen/pressGuard'

/** Days are texts such as "2024-03-05", times such as "14:07". */
export type DateTimeRequest = {
  mode: 'date' | 'time'
  /** "" if there is none yet. */
  value: string
  /** The first and the last day. */
  min?: string
  max?: string
  onPick: (value: string) => void
}

export type DateTimeInputProps = DateTimeRequest & {
  label: string
  'aria-required'?: boolean
  'aria-invalid'?: boolean
  /** The input is visible only while it has the focus. Otherwise, the field shows the value itself. */
  isFocused: boolean
  onFocusChange: (isFocused: boolean) => void
  font: { fontFamily: string; fontSize: number; color: string }
}

/** The browser's date input, which covers the whole field. Phones have none. */
export const DateTimeInput = undefined as ComponentType<DateTimeInputProps> | undefined

/** Android shows its picker in a dialog by itself. iOS has a wheel, which the app puts into its own dialog. */
export const hasOwnDialog = Platform.OS === 'android'

/** Backgrounds of Android's dialogs, which use the phone's own theme. */
const backgrounds = { light: '#ffffff', dark: '#424242' }

type PickerProps = DateTimeRequest & { onDismiss: () => void; isNight: boolean; accent: string }

/** `value` must not be empty. */
export function DateTimePicker({ mode, value, min, max, onPick, onDismiss, isNight, accent }: PickerProps) {
  // When Android's dialog closes, the user needs time to see the page again.
  useLayoutEffect(() => guardPresses, [])
  const button = { textColor: ensureContrast(accent, backgrounds[useColorScheme() === 'dark' ? 'dark' : 'light']) }
  return (
    <Picker
      mode={mode}
      value={new Date(mode === 'date' ? `${value}T12:00` : `${DateTimeUtils.getCurrentDate()}T${value}`)}
      minimumDate={min ? new Date(`${min}T00:00`) : undefined}
      maximumDate={max ? new Date(`${max}T23:59`) : undefined}
      is24Hour
      display={hasOwnDialog ? 'default' : 'spinner'}
      themeVariant={isNight ? 'dark' : 'light'}
      positiveButton={button}
      negativeButton={button}
      onValueChange={(_, date) => onPick(DateTimeUtils.convertTime(date, mode === 'date' ? 'YYYY-MM-DD' : 'HH:mm'))}
      // iPhones also call it when the user has typed a time into the wheel, which must not close the app's own dialog.
      onDismiss={hasOwnDialog ? onDismiss : undefined}
    />
  )
}
