import { useEffect, useEffectEvent, useState } from 'react'
import { View } from 'react-native'
import { generateCaptcha, ReCaptchaWidget } from '@/components/fields/ReCaptchaWidget'
import { FieldContext, useField } from '../field'
import type { WidgetProps } from '../field'
import { codeLengthOf } from './codeLength'
import { TextInput } from './TextInput'

/** A text to be typed back, letter by letter. */
export function CaptchaInput({ style }: WidgetProps) {
  const field = useField()
  const newCaptcha = () => generateCaptcha(codeLengthOf(field.options))
  const [captcha, setCaptcha] = useState(newCaptcha)
  const { captchasSpent } = field.options
  const [known, setKnown] = useState(captchasSpent)
  if (captchasSpent !== known) {
    setKnown(captchasSpent)
    setCaptcha(newCaptcha())
  }

  const take = (typed: unknown) => {
    field.patch({ captchaMatch: typed === captcha })
    field.set(typed)
  }
  const begin = useEffectEvent(() => take(''))
  useEffect(() => begin(), [captcha])
  return (
    <View style={style}>
      <FieldContext value={{ ...field, set: take }}>
        <TextInput />
      </FieldContext>
      <ReCaptchaWidget captcha={captcha} onReload={() => setCaptcha(newCaptcha())} />
    </View>
  )
}
