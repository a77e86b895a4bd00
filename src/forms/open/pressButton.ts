import { asText } from '@/core/values/convert'
import { findText, text } from '@/localisation/strings'
import { isInside } from '@/store/session'
import type { Engine } from './engine'
import type { Field } from './field'
import { isUnsent } from '../page/fileState'
import { sendFiles } from './files'
import { pressSubmit, submit } from './submit'
import type { FormSubmitOptions } from '../page/types'

/** The message for a button or link that the bank has configured without a target. */
export const configurationError = () => findText('configuration.error') ?? text('error.message.serverError2')

/** Submits the page, or opens another one. */
export async function pressButton(engine: Engine, { options }: Field, how?: FormSubmitOptions): Promise<void> {
  const { isDisabled, isRedirect, onClickScreenName, defaultValue, showConfirm } = options
  const { openRoute, showMessage, savedData } = engine.host()
  if (isDisabled) return undefined
  if (!isRedirect) return pressSubmit(engine, { buttonName: asText(defaultValue ?? ''), showConfirm, ...how })
  if (onClickScreenName !== undefined) return openRoute?.(onClickScreenName, { savedData })
  return showMessage?.('Failure', configurationError())
}

/**
 * Presses the button below, for the Return key and a recognised fingerprint. Hidden or disabled buttons aren't
 * pressed. If there are several, such as "Approve" and "Reject", the user has to press one.
 */
export async function pressBelow(engine: Engine, how?: FormSubmitOptions) {
  const buttons = engine.fields.all.filter(({ input_type, options }) => input_type === 'button' && !options.isRedirect)
  const [button, ...others] = buttons.filter(({ isVisible, options }) => isVisible && !options.isDisabled)
  if (others.length > 0 || (buttons.length > 0 && !button)) return
  await (button ? pressButton(engine, button, how) : pressSubmit(engine, how))
}

/**
 * Submits with the user's saved password after the phone has recognised their finger or face. The login needs nothing
 * else. After the login, this only fills in the password: the page is validated as usual, and the button may ask a
 * question.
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

/** Whether "Next" below a photo still has something to send. */
export const hasNextAction = (engine: Engine, { options }: Field) => isUnsent(options) || !hasButton(engine)

/** Sends the photo, or the whole page if that has no button. */
export const pressNext = (engine: Engine, field: Field): Promise<unknown> =>
  hasButton(engine) ? sendFiles(engine, field) : pressSubmit(engine)
