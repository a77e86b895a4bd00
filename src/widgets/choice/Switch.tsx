import { useEffect, useEffectEvent } from 'react'
import { Switch as LabelledSwitch } from '@/components/fields/Switch'
import { readOwn } from '@/core/values/objects'
import { isOn } from '@/forms/page/inputs/others'
import { turnPermission } from '@/navigation/phone/permissions'
import { usePreference } from '@/store/preferences'
import { useField } from '../field'
import type { WidgetProps } from '../field'

type Props = WidgetProps & { value: boolean; onValueChange: (value: boolean) => void }

function FieldSwitch(props: Props) {
  const { label = '', required, isDisabled, reverse, enabled = true, separator, ...look } = useField().options
  const { trackColor, thumbColor, backgroundColor } = look
  if (!enabled) return null
  return (
    <LabelledSwitch
      {...props}
      {...{ trackColor, thumbColor, backgroundColor }}
      label={label}
      isRequired={required}
      isDisabled={isDisabled}
      reverse={reverse}
      separator={Boolean(separator)}
    />
  )
}

/** Shows whether the app has a permission, also after a change in the phone's settings. */
function PermissionSwitch({ style }: WidgetProps) {
  const { options, set } = useField()
  const { name = '', updatedValue } = options
  const hasFinger = usePreference('KEY_Fingerprint')
  const isGranted = Boolean(readOwn(usePreference('Key_Permission'), name))
  const value = name === 'Biometric' ? hasFinger : isGranted
  const report = useEffectEvent(() => value !== updatedValue && set(value))
  useEffect(() => void report(), [value])
  return <FieldSwitch style={style} value={value} onValueChange={(isOn) => void turnPermission(name, isOn)} />
}

export function Switch({ style }: WidgetProps) {
  const { options, set } = useField()
  if (options.type === 'permission') return <PermissionSwitch style={style} />
  return <FieldSwitch style={style} value={isOn(options.updatedValue)} onValueChange={set} />
}
