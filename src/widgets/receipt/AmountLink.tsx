import { Button } from '@/components/buttons/Button'
import { useCapturing } from '@/components/layout/CaptureRegion'
import { Configuration } from '@/core/constants'
import { useText } from '@/localisation/strings'
import { navigate } from '@/navigation/navigator'

/** A link below a QR code for any amount. It opens the page that creates one for a certain amount. */
export function AmountLink({ isOfScheme = false }: { isOfScheme?: boolean }) {
  const text = useText()
  // In a picture, a link is useless.
  if (useCapturing()) return null
  const open = () =>
    isOfScheme
      ? navigate('FormScreenNewMMQR', { page_id: Configuration.MMQRDynamicQRGanerate })
      : navigate('FormScreenNew', { page_id: Configuration.DynamicQRGanerate })
  return (
    <Button variant="text" allCaps={false} title={text('QR.EnterAmount')} onPress={open} testLabel="itbRefreshRecent" />
  )
}
