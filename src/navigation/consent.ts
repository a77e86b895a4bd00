import { isSecretName } from '@/core/log/redact'
import { isEmpty } from '@/core/values/validators'
import { isAmount } from '@/forms/page/inputs/text'
import { text } from '@/localisation/strings'
import type { ServerCall } from '@/network/call'
import { say } from '@/platform/screen/announce'
import { frontOpening } from './navigator'
import { confirm } from './overlays/alerts'
import type { AlertOptions } from './overlays/overlayKinds'

/**
 * Call this when the user has submitted or confirmed a change. Otherwise, if a push message has opened the screen, they
 * are asked once more.
 */
export function agree() {
  const opening = frontOpening()
  if (opening) opening.needsConsent = false
}

/** Call this on a screen that shows a payment QR code. Its user wants to see the message that the payment has arrived. */
export function awaitPayer() {
  const opening = frontOpening()
  if (opening) opening.blocksMessages = false
}

/**
 * Asks the user to confirm a change, so that `askForChange` doesn't ask again. Screen readers say these lines of the
 * screen with the dialog, which covers them.
 */
export async function confirmChange(question: AlertOptions, lines: readonly string[] = []) {
  const answer = confirm(question)
  if (lines.length > 0) say(lines.join(', '))
  const isConfirmed = await answer
  if (isConfirmed) agree()
  return isConfirmed
}

/** Whether the request moves money or changes a secret. Then it has an amount, a PIN or another secret. */
const hasAmountOrSecret = (body: unknown): boolean =>
  typeof body === 'object' &&
  body !== null &&
  Object.entries(body).some(
    ([name, value]) => !isEmpty(value) && (isAmount(name) || isSecretName(name) || hasAmountOrSecret(value)),
  )

/** Whether a change may be sent to the bank. On a screen that a push message has led to, the user has to agree first. */
export async function askForChange({ body }: ServerCall) {
  const opening = frontOpening()
  if (!opening) return true
  if (opening.needsConsent) {
    const isConfirmed = await confirm(
      {
        title: opening.title,
        description: text('common.openedByMessage'),
        positiveText: text('common.confirm'),
        negativeText: text('common.cancel'),
      },
      'waits',
    )
    if (!isConfirmed) return false
    opening.needsConsent = false
  }
  opening.hasChanged = true
  opening.blocksMessages ||= hasAmountOrSecret(body)
  return true
}
