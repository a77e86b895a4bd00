import { ulid } from '@/core/values/ulid'
import { requestKey } from '@/forms/page/requestKey'
import type { FieldOptions } from '@/forms/page/types'
import { randomBytes } from '@/platform/storage/random'

/** By this id the bank knows a payment that comes again: it answers with the old success, and nobody gets money. */
export const OWN_ID = 'requestTransactionId'
export const newId = () => ulid(Date.now(), randomBytes())

/** Whether a field sends the screen's own id, whatever the field is called. */
export const holdsOwnId = ({ options: { name = '', responseBindFrom } }: Readonly<{ options: FieldOptions }>) =>
  responseBindFrom === OWN_ID || requestKey(name) === OWN_ID
