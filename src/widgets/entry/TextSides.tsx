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

/** What never changes while the page is open, so that the text stays where it is in the tree. */
export const mayHaveSides = ({ icon, prefixConfig, onBlurURL, isAccessPhoneBook, convertingValue }: FieldOptions) =>
  Boolean(icon || onBlurURL || convertingValue || isAccessPhoneBook || prefixConfig?.enabled)

/** Says that the bank knows the value. Where a page asks for it, it shows by itself, and only then. */
const CHECK = 'fa fa-check'
const ownIcon = ({ icon }: FieldOptions) => (icon === CHECK ? undefined : icon)

type Props = {
  /** A password, whose icon shows and hides it. */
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

/** Before the text: its icon, and what the number begins with. */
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

/** Behind the text: what became of the amount, how the bank found the value, and an icon. */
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
