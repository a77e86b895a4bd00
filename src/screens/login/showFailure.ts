import { text } from '@/localisation/strings'
import type { TranslationKey } from '@/localisation/strings'
import { showAlert } from '@/navigation/overlays/alerts'
import { DialogTypes } from '@/navigation/overlays/overlayKinds'

export const showFailure = (key: TranslationKey) =>
  void showAlert({ dialogType: DialogTypes.Failure, description: text(key) }, 'waits')
