import { asText } from '@/core/values/convert'
import { findText, text } from '@/localisation/strings'
import type { Engine } from './engine'
import type { Field } from './field'
import { isUnsent } from '../page/fileState'
import { sendFiles } from './files'
import { pressSubmit } from './submit'

/** For what the bank has configured so that it leads nowhere. */
export const configurationError = () => findText('configuration.error') ?? text('error.message.serverError2')

/** A button submits the page, or leads to another one. */
export async function pressButton(engine: Engine, { options }: Field): Promise<void> {
  const { isDisabled, isRedirect, onClickScreenName, defaultValue, showConfirm } = options
  const { openRoute, showMessage, savedData } = engine.given()
  if (isDisabled) return undefined
  if (!isRedirect) return pressSubmit(engine, { buttonName: asText(defaultValue ?? ''), showConfirm })
  if (onClickScreenName !== undefined) return openRoute?.(onClickScreenName, { savedData })
  return showMessage?.('Failure', configurationError())
}

const hasButton = ({ fields }: Engine) =>
  fields.all.some(({ input_type, isShown }) => isShown && input_type === 'button')

/** Whether "Next" below a photo has still anything to do. */
export const leadsOn = (engine: Engine, { options }: Field) => isUnsent(options) || !hasButton(engine)

/** Sends the photo; then the page, if that has no button for it. */
export const pressNext = (engine: Engine, field: Field): Promise<unknown> =>
  hasButton(engine) ? sendFiles(engine, [field]) : pressSubmit(engine)
