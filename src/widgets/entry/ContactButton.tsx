import { FieldButton } from '@/components/fields/FieldButton'
import { parseIntVal } from '@/core/values/convert'
import { logger } from '@/core/log/logger'
import { isEmpty } from '@/core/values/validators'
import { contactNumber } from '@/forms/page/phoneNumber'
import { useText } from '@/localisation/strings'
import { ensurePermission } from '@/navigation/phone/permissions'
import { pick } from '@/navigation/overlays/pick'
import { showToast } from '@/navigation/overlays/toast'
import { pickPhones } from '@/platform/device/contacts'
import type { Phone } from '@/platform/device/contacts'
import { useField } from '../field'

/** Two buttons, which clear the field and fill it with a contact's number. */
export function ContactButton() {
  const { options, set, setContact, onBlur } = useField()
  const { icon = 'fa fa-address-book', isDisabled, minLength, updatedValue } = options
  const text = useText()
  const title = text('common.chooseContact')

  async function choosePhone(phones: readonly Phone[]) {
    const different = [...new Map(phones.map((phone) => [phone.number, phone])).values()]
    if (different.length < 2) return different[0]?.number
    const items = different.map(({ number, kind }) => ({ label: kind ? `${number} - ${kind}` : number, value: number }))
    return (await pick({ title, items }))?.value
  }

  async function open() {
    if (!(await ensurePermission('Contacts'))) return
    const phones = await pickPhones(async (contacts) => {
      const items = contacts.map(({ name }) => ({ label: name, value: name }))
      const chosen = await pick({ title, items })
      return contacts.find(({ name }) => name === chosen?.value)
    })
    if (!phones) return
    if (phones.length === 0) return showToast(text('common.noRecordsFound'))
    const number = await choosePhone(phones)
    if (typeof number !== 'string') return
    const cleanNumber = contactNumber(number, options)
    if (cleanNumber === undefined) return showToast(text('common.noRecordsFound'))
    setContact(cleanNumber)
    if (cleanNumber.length >= parseIntVal(minLength)) onBlur()
  }

  if (isDisabled) return null
  return (
    <>
      {!isEmpty(updatedValue) && (
        <FieldButton
          icon="IC_CLOSE_CIRCLE"
          label={text('passbook.clear')}
          onPress={() => {
            set('')
            onBlur()
          }}
          testLabel="itbEmptyMenuClose"
        />
      )}
      <FieldButton
        icon={icon}
        label={title}
        // If the contacts can't be opened, the input stays.
        onPress={() => void open().catch((error: unknown) => logger('No contact', String(error)))}
        testLabel="itbRightIcon"
      />
    </>
  )
}
