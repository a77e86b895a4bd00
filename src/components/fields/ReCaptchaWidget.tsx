import { View } from 'react-native'
import { useText } from '@/localisation/strings'
import { randomBytes } from '@/platform/storage/random'
import { ImageTextButton } from '../buttons/ImageTextButton'
import { TextView } from '../text/TextView'
import { useTheme } from '../theme'

const ALPHABET = '0123456789ABCDEFGHIJKLMNOPQRSTUVWXYZabcdefghijklmnopqrstuvwxyz'
/** Bytes from this value on would make the first characters more likely than the others. */
const LIMIT = 256 - (256 % ALPHABET.length)

/** A new text that the user has to type. The caller compares it with the input, letter by letter. */
export function generateCaptcha(maxLength = 6): string {
  let captcha = ''
  while (captcha.length < maxLength) {
    const [byte = LIMIT] = randomBytes(1)
    if (byte < LIMIT) captcha += ALPHABET[byte % ALPHABET.length]
  }
  return captcha
}

type Props = {
  /** A text from `generateCaptcha`. */
  captcha: string
  /** The user can't read it and wants another one. */
  onReload: () => void
}

export function ReCaptchaWidget({ captcha, onReload }: Props) {
  const { uiColors, radius, space } = useTheme()
  const text = useText()
  // Screen readers say "E" and "e" alike, but only one of them is accepted.
  const spoken = captcha.split('').map((one) => (/[A-Z]/.test(one) ? text('captcha.capital', { letter: one }) : one))
  return (
    <View style={{ alignItems: 'center', gap: space(1), paddingVertical: space(2) }}>
      <View
        style={{
          alignSelf: 'stretch',
          padding: space(2),
          borderRadius: radius.field,
          backgroundColor: uiColors.accentBackground,
        }}
      >
        <TextView
          kind="figure"
          weight="bold"
          color="white"
          role="img"
          aria-label={spoken.join(', ')}
          style={{ textAlign: 'center', letterSpacing: space(1) }}
        >
          {captcha}
        </TextView>
      </View>
      <ImageTextButton label={text('common.refresh')} icon="IC_REFRESH" onPress={onReload} testLabel="itbRefresh" />
    </View>
  )
}
