import { View } from 'react-native'
import { Button } from '@/components/buttons/Button'
import { NamedIcon } from '@/components/pictures/NamedIcon'
import { Spinner } from '@/components/states/Spinner'
import { TextView } from '@/components/text/TextView'
import { useTheme } from '@/components/theme'
import { getAlignment } from '@/core/records/configured'
import { useText } from '@/localisation/strings'
import { appVersion } from '@/platform/device/deviceInfo'
import { useField } from '../field'
import type { WidgetProps } from '../field'

/** Submits the page, or opens another one. */
export function ButtonV1({ style }: WidgetProps) {
  const { options, press, isAlert } = useField()
  const { label, icon, iconPosition = 'left', isDisabled, status, version } = options
  const { space } = useTheme()
  const text = useText()
  const picture = icon && <NamedIcon name={icon} color={isDisabled ? 'textDisabled' : 'white'} />
  return (
    <View style={[{ gap: space(2) }, style]}>
      <Button
        title={label ?? text('common.submit')}
        disabled={isDisabled}
        isDisableAfterClick={false} // the form decides which presses count
        isAlert={isAlert()}
        onPress={() => void press()}
        start={iconPosition === 'left' && picture}
        end={status === 'loading' ? <Spinner color="white" /> : iconPosition === 'right' && picture}
        testLabel="btnV1Submit"
      />
      {version?.enabled && (
        <TextView
          kind="caption"
          color="textMuted"
          style={{ textAlign: getAlignment({ align: version.alignment, isText: true }) }}
          testLabel="tvAppVersion"
        >
          {text('sidemenu.version', { version: appVersion() })}
        </TextView>
      )}
    </View>
  )
}
