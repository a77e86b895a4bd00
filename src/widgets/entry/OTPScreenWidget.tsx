import { useEffect, useState } from 'react'
import { View } from 'react-native'
import { CodeInputComponent } from '@/components/fields/CodeInputComponent'
import { FieldButton } from '@/components/fields/FieldButton'
import { FieldFrame, spokenLabel, spokenState } from '@/components/fields/FieldFrame'
import { NamedIcon } from '@/components/pictures/NamedIcon'
import { useTheme } from '@/components/theme'
import { useSmsCode } from '@/components/fields/useSmsCode'
import { asText, parseIntVal } from '@/core/values/convert'
import { useText } from '@/localisation/strings'
import { withProgress } from '@/navigation/overlays/progress'
import { useField } from '../field'
import { codeLengthOf } from './codeLength'
import type { WidgetProps } from '../field'
import { frameOf } from '../frame'
import { ResendCode } from './ResendCode'
import { useTyping } from './useTyping'

/** An OTP or a PIN. The form gets the value only when it is complete. */
export function OTPScreenWidget({ style }: WidgetProps) {
  const { options, set, patch, resend } = useField()
  const { space } = useTheme()
  const text = useText()
  const codeLength = codeLengthOf(options)
  const value = asText(options.updatedValue ?? '')
  const [shown, setShown] = useState({ code: value, value })
  // The form has filled the field, or cleared it after a submit. Incomplete input stays.
  if (shown.value !== value) {
    setShown({ code: value === '' && shown.code.length < codeLength ? shown.code : value, value })
  }
  // The input of an earlier opening isn't there any more.
  useEffect(() => patch({ isUnfinished: undefined }), [patch])
  const handleInput = (code: string) => {
    setShown({ ...shown, code })
    patch({ isUnfinished: code !== '' && code.length < codeLength })
    set(code.length === codeLength ? code : '')
  }
  const fillFromSms = (code: string) => code.length === codeLength && handleInput(code)
  const listenAgain = useSmsCode(codeLength, options.isAutoRead ? fillFromSms : undefined)

  const { input } = useTyping()
  const [isRevealed, setRevealed] = useState(options.secure === false)
  const frame = frameOf(options, undefined)
  const picture = options.isShowHideMethod ? (
    <FieldButton
      icon={isRevealed ? 'fa fa-eye-slash' : 'fa fa-eye'}
      label={text(isRevealed ? 'common.hidePassword' : 'common.showPassword')}
      onPress={() => setRevealed(!isRevealed)}
      testLabel="itbHeaderIcon"
    />
  ) : (
    options.rightImage && <NamedIcon name={options.rightImage} color="accentText" />
  )
  const headerEnd = (frame.headerEnd || picture) && (
    <View style={{ flexDirection: 'row', alignItems: 'center', gap: space(3) }}>
      {frame.headerEnd}
      {picture}
    </View>
  )
  return (
    <View style={[{ gap: space(3) }, style]}>
      <FieldFrame {...frame} headerEnd={headerEnd}>
        <CodeInputComponent
          label={spokenLabel(frame)}
          {...spokenState(frame)}
          code={shown.code}
          codeLength={codeLength}
          onCode={handleInput}
          isWrong={!!options.error}
          isDisabled={options.isDisabled}
          secureTextEntry={!isRevealed}
          {...input}
          testLabel={`et${options.name}`}
        />
      </FieldFrame>
      {options.resendButton && (
        <ResendCode
          timeout={parseIntVal(options.resendTimeout) || 0}
          onPress={() => {
            listenAgain()
            handleInput('')
            void withProgress(resend())
          }}
        />
      )}
    </View>
  )
}
