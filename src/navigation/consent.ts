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
 * The user has sent what they see, or has confirmed it. A screen that forgets to say so costs them one question, if a
 * push message has led there.
 */
export function agree() {
  const opening = frontOpening()
  if (opening) opening.needsConsent = false
}

/** The screen shows a code to pay by. Whoever holds it up wants to see the message that somebody has paid. */
export function awaitPayer() {
  const opening = frontOpening()
  if (opening) opening.blocksMessages = false
}

/**
 * Asks about what is about to be sent, and so spares the user the question below. A screen reader says these lines of it
 * with the question, which hides them.
 */
export async function confirmChange(question: AlertOptions, lines: readonly string[] = []) {
  const answer = confirm(question)
  if (lines.length > 0) say(lines.join(', '))
  const isMeant = await answer
  if (isMeant) agree()
  return isMeant
}

/** Money moves by an amount or a PIN, and a new secret goes by a name of its own. */
const isWeighty = (body: unknown): boolean =>
  typeof body === 'object' &&
  body !== null &&
  Object.entries(body).some(
    ([name, value]) => !isEmpty(value) && (isAmount(name) || isSecretName(name) || isWeighty(value)),
  )

/** Whether the bank may be asked for a change. On a screen that a message has opened, the user is asked first. */
export async function askForChange({ body }: ServerCall) {
  const opening = frontOpening()
  if (!opening) return true
  if (opening.needsConsent) {
    const isWanted = await confirm(
      {
        title: opening.title,
        description: text('common.openedByMessage'),
        positiveText: text('common.confirm'),
        negativeText: text('common.cancel'),
      },
      'waits',
    )
    if (!isWanted) return false
    opening.needsConsent = false
  }
  opening.hasChanged = true
  opening.blocksMessages ||= isWeighty(body)
  return true
}
