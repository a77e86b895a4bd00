import { ulid } from '@/core/values/ulid'
import { requestKey } from '@/forms/page/requestKey'
import type { FieldOptions } from '@/forms/page/types'
import { randomBytes } from '@/platform/storage/random'

/** By this id the bank knows a payment that comes again: it answers with the old success, and nobody gets money. */
export const IDEMPOTENCY_KEY = 'requestTransactionId'
export const createIdempotencyKey = () => ulid(Date.now(), randomBytes())

/** Whether a field sends the screen's own id, whatever the field is called. */
export const holdsIdempotencyKey = ({
  options: { name = '', responseBindFrom },
}: Readonly<{ options: FieldOptions }>) => responseBindFrom === IDEMPOTENCY_KEY || requestKey(name) === IDEMPOTENCY_KEY
