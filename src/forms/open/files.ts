import { getValueUsingKey } from '@/core/values/paths'
import { readId, readText } from '@/core/values/readers'
import { text } from '@/localisation/strings'
import { uploadCall } from '@/store/storedFile'
import type { PickedFile } from '@/core/files/pickedFile'
import { isFullScreen, isUnsent } from '../page/fileState'
import type { Engine } from './engine'
import type { Field } from './field'

/** Sends the field's photo. If the bank accepts it, the bank's id becomes the value. */
async function sendFile({ query, fields, savedData }: Engine, field: Field) {
  const { file, name = '', onChangeURL = '', changeMethod = 'POST', accessTokenFrom } = field.options
  if (!file) return
  const token = readText(getValueUsingKey(accessTokenFrom, savedData()))
  const upload = { kycField: name, url: onChangeURL, method: changeMethod, accessToken: token && `Bearer ${token}` }
  // A photo that can't be read any more counts as not sent.
  const call = await uploadCall(file, upload).catch(() => undefined)
  if (!call) return
  await query(call, ({ answer, isAccepted }) => {
    const value = isAccepted ? readId(getValueUsingKey('data.fileUniqueId', answer)) : undefined
    const isCurrent = field.options.file === file
    if (value !== undefined && isCurrent) fields.setValue(field, 'user', { value, file, apiCalled: true })
  })
}

/**
 * Sends the photos that the bank doesn't have yet, or `only` that of one field, and tries again for as long as the user
 * wants. Returns whether the bank has them all. A photo that fails stays in its field.
 */
export async function sendFiles(engine: Engine, only?: Field): Promise<boolean> {
  const from = only ? [only] : engine.fields.all
  const isStillOpen = engine.watchOpening()
  // After the page has closed, another user may be logged in.
  const missing = () => from.filter(({ isVisible, options }) => isStillOpen() && isVisible && isUnsent(options))
  while (missing().length > 0) {
    const { confirm, withProgress = (work) => work } = engine.host()
    await withProgress(Promise.all(missing().map((field) => sendFile(engine, field))))
    const failed = missing().map(({ options: { label = '' } }, index) => (only ? label : `${index + 1}. ${label}`))
    const question = {
      message: `${text('onboard.uploadFile.failedMessage')}\n${failed.join(',\n')}`,
      isList: !only,
      btnYes: text('common.tryAgain'),
      btnNo: text('common.cancel'),
    }
    if (failed.length > 0 && !(await confirm?.(question))) return false
  }
  return true
}

/** Removes the new photo, so that the bank's old one counts again. A second call removes that one, too. */
export function removeFile({ fields }: Engine, field: Field) {
  const hasPhoto = field.options.file !== undefined
  fields.countUserAction()
  fields.batch(() => (hasPhoto ? fields.clear(field, ['user']) : fields.setValue(field, 'user', { value: '' })))
}

/** Sends the photo at once, unless the user first checks it in full screen and presses "Next". */
export function takeFile(engine: Engine, field: Field, file: PickedFile) {
  const { fields, holdSubmit } = engine
  fields.batch(() => fields.setValue(field, 'user', { value: file.fileName, file }))
  if (!isFullScreen(field.options)) holdSubmit(sendFiles(engine, field))
}
