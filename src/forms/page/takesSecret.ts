import { isOwnSecret } from '@/core/log/redact'
import type { ReadField } from './types'

/** Whether a field is for a PIN, a password or an OTP, even if its type isn't "password". */
export const takesSecret = ({ input_type, options: { name = '', type } }: ReadField) =>
  input_type === 'otp' || type === 'password' || isOwnSecret(name)
