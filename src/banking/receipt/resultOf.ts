import { overlay } from '@/core/values/objects'
import { plainWords } from '@/core/text/markup'
import { text } from '@/localisation/strings'
import type { PaymentStatus } from '../payment/types'
import { fillTitle } from './receiptHeader'
import type { HeaderOptions } from '@/forms/options/receiptOptions'
import { paymentStates } from './receiptStates'
import type { SavedData } from '@/forms/page/types'

type Payment = Readonly<{
  status: PaymentStatus
  serviceName: string
  errCode?: unknown
  /** The values that the bank's title can contain. */
  request?: SavedData
}>

/**
 * The parameters of a page that only shows the result. They are finished texts, so that no secret of the request gets
 * there.
 */
export function resultOf(header: HeaderOptions | undefined, { status, serviceName, errCode, request }: Payment) {
  const { option, result } = paymentStates[status]
  const picture = header?.image?.[option]
  return {
    status,
    message: plainWords(
      fillTitle(
        header?.title?.[option],
        text(result.title, { serviceName }).trim(),
        overlay({ serviceName, errCode }, request),
      ),
    ),
    /** The page's own picture, which replaces the usual one. */
    image: picture?.default === false ? picture.url : undefined,
  }
}
