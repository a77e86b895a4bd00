import { text } from '@/localisation/strings'
import { askBiometric } from '@/platform/device/biometrics'
import { getBioMetricErrorMessage } from '@/store/bindings'
import { showToast } from '../overlays/toast'

/** Whether the user has confirmed by fingerprint or face. Shows a message if the phone can't check that. */
export async function checkBiometric() {
  const answer = await askBiometric(text('validation.confirmBiometric'), text('common.cancel')).catch(() => '')
  if (answer === 'confirmed') return true
  const message = getBioMetricErrorMessage(answer)
  if (message) showToast(message)
  return false
}
