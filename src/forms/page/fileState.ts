import { isEmpty } from '@/core/values/validators'
import type { FieldOptions } from './options'

/** Where the photo of a field is: nowhere, only on the phone, on the phone and at the bank, only at the bank. */
export type FileState = 'none' | 'taken' | 'sent' | 'stored'

export function fileState({ file, apiCalled, updatedValue }: FieldOptions): FileState {
  if (file) return apiCalled ? 'sent' : 'taken'
  return isEmpty(updatedValue) ? 'none' : 'stored'
}

/**
 * Whether the photo still has to be sent to get the bank's id. Without an address to send it to, its file name is
 * enough.
 */
export const isUnsent = (options: FieldOptions) => options.onChangeURL !== undefined && fileState(options) === 'taken'

/** The field fills the page with a camera, and sends its photo when the user continues. */
export const isFullScreen = ({ className }: FieldOptions) => className === 'full-screen'
