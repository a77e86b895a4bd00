import { getValueUsingKey } from '@/core/values/paths'
import { readId, readText } from '@/core/values/readers'
import { text } from '@/localisation/strings'
import { uploadCall } from '@/store/storedFile'
import type { PickedFile } from '@/core/files/pickedFile'
import { isFullScreen, isUnsent } from '../page/fileState'
import type { Engine } from './engine'
import type { Field } from './field'

/** Sends the field's photo. If the bank takes it, its id there becomes the value. */
async function sendFile({ query, fields, savedData }: Engine, field: Field) {
  const { file, name = '', onChangeURL = '', changeMethod = 'POST', accessTokenFrom } = field.options
  if (!file) return
  const token = readText(getValueUsingKey(accessTokenFrom, savedData()))
  const upload = { kycField: name, url: onChangeURL, method: changeMethod, accessToken: token && `Bearer ${token}` }
  // A picture that can't be read any more is one that isn't sent.
  const call = await uploadCall(file, upload).catch(() => undefined)
  if (!call) return
  await query(call, ({ answer, isAccepted }) => {
    const value = isAccepted ? readId(getValueUsingKey('data.fileUniqueId', answer)) : undefined
    const isStanding = field.options.file === file
    if (value !== undefined && isStanding) fields.setValue(field, 'user', { value, file, apiCalled: true })
  })
}

/** One label a line, with numbers if there are several. */
const listed = (failed: readonly Field[]) =>
  failed.map(({ options: { label = '' } }, place) => (failed.length > 1 ? `${place + 1}. ${label}` : label)).join(',\n')

/**
 * Sends the photos that the bank lacks, together, and those that fail again for as long as the user wants. Tells whether
 * none is missing. Each photo stays in its field whatever happens.
 */
export async function sendFiles(engine: Engine, among: readonly Field[] = engine.fields.all): Promise<boolean> {
  const isStillOpen = engine.watchOpening()
  // Once the page has gone, somebody else may be logged in.
  const missing = () => among.filter(({ isVisible, options }) => isStillOpen() && isVisible && isUnsent(options))
  while (missing().length > 0) {
    const { confirm, withProgress = (work) => work } = engine.host()
    await withProgress(Promise.all(missing().map((field) => sendFile(engine, field))))
    const failed = missing()
    const question = {
      message: `${text('onboard.uploadFile.failedMessage')}\n${listed(failed)}`,
      isList: failed.length > 1,
      btnYes: text('common.tryAgain'),
      btnNo: text('common.cancel'),
    }
    if (failed.length > 0 && !(await confirm?.(question))) return false
  }
  return true
}

/** Without the photo, what the bank had before it stands there again. That goes once it is deleted itself. */
export function removeFile({ fields }: Engine, field: Field) {
  const hasPhoto = field.options.file !== undefined
  fields.countUserAction()
  fields.batch(() => (hasPhoto ? fields.clear(field, ['user']) : fields.setValue(field, 'user', { value: '' })))
}

/** The photo goes to the bank at once, unless the user is to look at it first, and to press "Next". */
export function takeFile(engine: Engine, field: Field, file: PickedFile) {
  const { fields, holdSubmit } = engine
  fields.batch(() => fields.setValue(field, 'user', { value: file.fileName, file }))
  if (!isFullScreen(field.options)) holdSubmit(sendFiles(engine, [field]))
}
