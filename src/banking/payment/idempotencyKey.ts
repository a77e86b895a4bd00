import { ulid } from '@/core/values/ulid'
import { requestKey } from '@/forms/page/requestKey'
import type { FieldOptions } from '@/forms/page/types'
import { randomBytes } from '@/platform/storage/random'

/**
 * The bank's name for the idempotency key. When a payment is sent again with the same key, the bank returns the first
 * success, and no money moves.
 */
export const IDEMPOTENCY_KEY = 'requestTransactionId'
export const createIdempotencyKey = () => ulid(Date.now(), randomBytes())

/** Whether a field sends the idempotency key. Such a field may have another name. */
export const holdsIdempotencyKey = ({
  options: { name = '', responseBindFrom },
}: Readonly<{ options: FieldOptions }>) => responseBindFrom === IDEMPOTENCY_KEY || requestKey(name) === IDEMPOTENCY_KEY
