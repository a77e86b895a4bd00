import { useCapturing } from '@/components/layout/CaptureRegion'
import { ImageTextButton } from '@/components/buttons/ImageTextButton'
import { readOwn } from '@/core/values/objects'
import { useText } from '@/localisation/strings'
import { copy } from '@/navigation/phone/copy'
import { forCustomer } from '@/platform/app/build'

type Props = {
  label: string
  value: string
  /** "1" copies the label, "2" the value, "3" both. */
  type?: string
  successLabel?: string
}

/** Copies a line of a page. Pictures of the page leave the button out. */
export function CopyButton({ label, value, type = '2', successLabel }: Props) {
  const text = useText()
  if (useCapturing()) return null
  const copied: Readonly<Record<string, string>> = { 1: label, 2: value, 3: `${label} ${value}` }
  return (
    <ImageTextButton
      label={text('passbook.copy')}
      icon={forCustomer('ic_copy_ca', 'ic_copy_pa')}
      onPress={() => void copy(readOwn(copied, type) ?? '', successLabel)}
      testLabel="itbCopy"
    />
  )
}
