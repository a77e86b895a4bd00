import { useState } from 'react'
import { DateTimeUtils } from '@/core/time/dateTime'
import { useText } from '@/localisation/strings'
import { DateTimePicker, hasOwnDialog } from '@/platform/views/dateTimePicker'
import type { DateTimeRequest } from '@/platform/views/dateTimePicker'
import { AlertDialog } from '../overlays/AlertDialog'
import { useTheme } from '../theme'

/** Wheels only show days between the limits, so they must start at one of these. */
function nearest(day: string, { min = day, max = day }: Pick<DateTimeRequest, 'min' | 'max'>) {
  if (day < min) return min
  return day > max ? max : day
}

/** The phone's picker. A date counts only after the user has pressed "OK". */
export function DateTimeDialog({ onPick, onClose, ...request }: DateTimeRequest & { onClose: () => void }) {
  const { isNight, colors } = useTheme()
  const text = useText()
  const now = () =>
    request.mode === 'date' ? DateTimeUtils.getCurrentDate() : DateTimeUtils.convertTime(undefined, 'HH:mm')
  const [value, setValue] = useState(() => nearest(request.value || now(), request))
  const agree = (picked: string) => {
    onClose()
    onPick(picked)
  }
  const wheel = { ...request, value, isNight, accent: colors.accent, onDismiss: onClose }
  if (hasOwnDialog) return <DateTimePicker {...wheel} onPick={agree} />
  return (
    <AlertDialog
      visible
      title={text(request.mode === 'date' ? 'validation.dateSelection' : 'common.time')}
      negativeButton={{ onPress: onClose }}
      positiveButton={{ title: text('common.ok'), onPress: () => agree(value) }}
    >
      <DateTimePicker {...wheel} onPick={setValue} />
    </AlertDialog>
  )
}
