import { asText } from '@/core/values/convert'
import { findText, text } from '@/localisation/strings'
import { isInside } from '@/store/session'
import type { Engine } from './engine'
import type { Field } from './field'
import { isUnsent } from '../page/fileState'
import { sendFiles } from './files'
import { pressSubmit, submit } from './submit'
import type { FormSubmitOptions } from '../page/types'

/** For what the bank has configured so that it leads nowhere. */
export const configurationError = () => findText('configuration.error') ?? text('error.message.serverError2')

/** A button submits the page, or leads to another one. */
export async function pressButton(engine: Engine, { options }: Field, how?: FormSubmitOptions): Promise<void> {
  const { isDisabled, isRedirect, onClickScreenName, defaultValue, showConfirm } = options
  const { openRoute, showMessage, savedData } = engine.host()
  if (isDisabled) return undefined
  if (!isRedirect) return pressSubmit(engine, { buttonName: asText(defaultValue ?? ''), showConfirm, ...how })
  if (onClickScreenName !== undefined) return openRoute?.(onClickScreenName, { savedData })
  return showMessage?.('Failure', configurationError())
}

/**
 * The Return key and a recognised finger do no more than a press on the button: none that is hidden or disabled is pressed.
 * Of several, such as "Approve" and "Reject", only the user can say which one they mean.
 */
export async function pressBelow(engine: Engine, how?: FormSubmitOptions) {
  const buttons = engine.fields.all.filter(({ input_type, options }) => input_type === 'button' && !options.isRedirect)
  const [button, ...others] = buttons.filter(({ isVisible, options }) => isVisible && !options.isDisabled)
  if (others.length > 0 || (buttons.length > 0 && !button)) return
  await (button ? pressButton(engine, button, how) : pressSubmit(engine, how))
}

/**
 * Submits with the password of the user whose finger or face the phone has recognised. At the login that says all, and
 * nothing stays in the page. Later it only saves typing: all else is checked as usual, and the button below may ask first.
 */
export async function submitRecognised(engine: Engine, password: string) {
  if (!isInside()) return submit(engine, { isBiometric: true, password })
  const { fields } = engine
  const field = fields.find('password')
  if (field) fields.batch(() => fields.setValue(field, 'user', { value: password }))
  await pressBelow(engine, { password })
}

const hasButton = ({ fields }: Engine) =>
  fields.all.some(({ input_type, isVisible }) => isVisible && input_type === 'button')

/** Whether "Next" below a photo has still anything to do. */
export const hasNextAction = (engine: Engine, { options }: Field) => isUnsent(options) || !hasButton(engine)

/** Sends the photo; then the page, if that has no button for it. */
export const pressNext = (engine: Engine, field: Field): Promise<unknown> =>
  hasButton(engine) ? sendFiles(engine, [field]) : pressSubmit(engine)
