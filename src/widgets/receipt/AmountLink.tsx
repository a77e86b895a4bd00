import { Button } from '@/components/buttons/Button'
import { useCapturing } from '@/components/layout/CaptureRegion'
import { Configuration } from '@/core/constants'
import { useText } from '@/localisation/strings'
import { navigate } from '@/navigation/navigator'

/** Under a code for any amount: leads to the page that makes one with an amount in it. */
export function AmountLink({ isOfScheme = false }: { isOfScheme?: boolean }) {
  const text = useText()
  // Nobody can press it in a picture.
  if (useCapturing()) return null
  const open = () =>
    isOfScheme
      ? navigate('FormScreenNewMMQR', { page_id: Configuration.MMQRDynamicQRGanerate })
      : navigate('FormScreenNew', { page_id: Configuration.DynamicQRGanerate })
  return (
    <Button variant="text" allCaps={false} title={text('QR.EnterAmount')} onPress={open} testLabel="itbRefreshRecent" />
  )
}
