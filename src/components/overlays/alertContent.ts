import type { dialogs } from '@/assets/images'
import { isEmpty } from '@/core/values/validators'
import type { text } from '@/localisation/strings'
import type { TranslationKey } from '@/localisation/strings'
import { DialogTypes } from '@/navigation/overlays/overlayKinds'
import type { AlertOptions, DialogType } from '@/navigation/overlays/overlayKinds'

/** The texts of a type replace those of the caller. Its picture is only the default. */
type Forced = { title?: [TranslationKey, ending?: '!']; description?: TranslationKey; image: keyof typeof dialogs }

const types: Readonly<Record<DialogType, Forced>> = {
  [DialogTypes.Success]: { title: ['common.success', '!'], image: 'ic_dialog_success' },
  [DialogTypes.Failure]: { title: ['common.failure', '!'], image: 'ic_dialog_failure' },
  [DialogTypes.SessionExpire]: {
    title: ['common.sessionError'],
    description: 'error.message.sessionExpired',
    image: 'ic_dialog_session_expire',
  },
  [DialogTypes.Info]: { image: 'ic_dialog_info' },
  [DialogTypes.Logout]: { image: 'ic_dialog_logout' },
  [DialogTypes.NetworkError]: {
    title: ['common.networkError'],
    description: 'error.message.network',
    image: 'ic_dialog_network_error',
  },
  [DialogTypes.Delete]: { title: ['common.delete', '!'], image: 'ic_dialog_delete' },
}

const unlessBlank = (given: string | undefined) => (isEmpty(given) ? undefined : given)

/** The texts and the picture of an alert. */
export function alertContent(options: AlertOptions, say: typeof text) {
  const forced = types[options.dialogType ?? DialogTypes.Info] ?? types[DialogTypes.Info]
  const [title, ending = ''] = forced.title ?? []
  return {
    title: title ? say(title) + ending : unlessBlank(options.title),
    description: forced.description ? say(forced.description) : unlessBlank(options.description),
    positiveText: unlessBlank(options.positiveText) ?? say('common.ok'),
    negativeText: unlessBlank(options.negativeText),
    image: options.image ?? forced.image,
  }
}
