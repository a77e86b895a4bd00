import { FieldButton } from '@/components/fields/FieldButton'
import { NamedIcon } from '@/components/pictures/NamedIcon'
import { Spinner } from '@/components/states/Spinner'
import { TextView } from '@/components/text/TextView'
import { isEmpty } from '@/core/values/validators'
import type { FieldOptions } from '@/forms/page/types'
import { useText } from '@/localisation/strings'
import { getCurrencyCode } from '@/store/bindings'
import { ContactButton } from './ContactButton'
import { useField } from '../field'

/** Depends only on options that never change while the page is open, so that the text input isn't mounted again. */
export const mayHaveSides = ({ icon, prefixConfig, onBlurURL, isAccessPhoneBook, convertingValue }: FieldOptions) =>
  Boolean(icon || onBlurURL || convertingValue || isAccessPhoneBook || prefixConfig?.enabled)

/** Shows that the bank knows the value. The app decides when it is visible, even if the page configures this icon. */
const CHECK = 'fa fa-check'
const ownIcon = ({ icon }: FieldOptions) => (icon === CHECK ? undefined : icon)

type Props = {
  /** The value is a password, which the icon reveals and hides. */
  isSecret: boolean
  isRevealed: boolean
  onReveal: () => void
}

function OwnIcon({ isSecret, isRevealed, onReveal }: Props) {
  const { options } = useField()
  const text = useText()
  const icon = ownIcon(options)
  if (!icon) return null
  if (!isSecret) return <NamedIcon name={icon} />
  return (
    <FieldButton
      icon={isRevealed ? 'fa fa-eye-slash' : 'fa fa-eye'}
      label={text(isRevealed ? 'common.hidePassword' : 'common.showPassword')}
      onPress={onReveal}
      disabled={options.isDisabled}
      testLabel="itbReveal"
    />
  )
}

/** Before the text: its icon, and the prefix of a number. */
export function TextStart(props: Props) {
  const { options } = useField()
  const { icon, iconPosition = 'left', isAccessPhoneBook, prefixConfig } = options
  return (
    <>
      {icon && iconPosition === 'left' && !isAccessPhoneBook && <OwnIcon {...props} />}
      {prefixConfig?.enabled && (
        <TextView weight="bold" color="textMuted" testLabel="tvPrifix">
          {prefixConfig.key}
        </TextView>
      )}
    </>
  )
}

/** After the text: the converted amount, the state of the bank's check, and an icon. */
export function TextEnd(props: Props) {
  const { options } = useField()
  const { iconPosition = 'left', isAccessPhoneBook, separator, convertedValue, status, updatedValue } = options
  return (
    <>
      {separator === '=' && !isEmpty(updatedValue) && !isEmpty(convertedValue) && (
        <TextView kind="caption" weight="semibold" color="accentText" testLabel="tvDigits">
          {`= ${convertedValue} ${getCurrencyCode(true)}`}
        </TextView>
      )}
      {status === 'loading' && <Spinner />}
      {status === 'ready' && !ownIcon(options) && <NamedIcon name={CHECK} color="moneyIn" />}
      {isAccessPhoneBook ? <ContactButton /> : iconPosition === 'right' && <OwnIcon {...props} />}
    </>
  )
}
