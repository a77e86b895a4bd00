import { useEffect, useEffectEvent, useState } from 'react'
import { View } from 'react-native'
import { generateCaptcha, ReCaptchaWidget } from '@/components/fields/ReCaptchaWidget'
import { FieldContext, useField } from '../field'
import type { WidgetProps } from '../field'
import { codeLengthOf } from './codeLength'
import { TextInput } from './TextInput'

/** A captcha: the user has to type the text in the picture. */
export function CaptchaInput({ style }: WidgetProps) {
  const field = useField()
  const newCaptcha = () => generateCaptcha(codeLengthOf(field.options))
  const [captcha, setCaptcha] = useState(newCaptcha)
  const { captchasSpent } = field.options
  const [lastSpent, setLastSpent] = useState(captchasSpent)
  if (captchasSpent !== lastSpent) {
    setLastSpent(captchasSpent)
    setCaptcha(newCaptcha())
  }

  const handleInput = (typed: unknown) => {
    field.patch({ captchaMatch: typed === captcha })
    field.set(typed)
  }
  const clearInput = useEffectEvent(() => handleInput(''))
  useEffect(() => clearInput(), [captcha])
  return (
    <View style={style}>
      <FieldContext value={{ ...field, set: handleInput }}>
        <TextInput />
      </FieldContext>
      <ReCaptchaWidget captcha={captcha} onReload={() => setCaptcha(newCaptcha())} />
    </View>
  )
}
