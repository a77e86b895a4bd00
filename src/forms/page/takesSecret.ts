import { isSecretName } from '@/core/log/redact'
import type { ReadField } from './types'

/** Whether a field is for a PIN, a password or a code, also where the page forgets to call it a password. */
export const takesSecret = ({ input_type, options: { name = '', type } }: ReadField) =>
  input_type === 'otp' || type === 'password' || isSecretName(name)
