import { text } from '@/localisation/strings'
import type { TranslationKey } from '@/localisation/strings'
import { showAlert } from './alerts'
import { DialogTypes } from './overlayKinds'

/** For errors that the user can't solve. */
export const showFailure = (key: TranslationKey) =>
  void showAlert({ dialogType: DialogTypes.Failure, description: text(key) }, 'waits')
