import { createContext } from 'react'
import type { Capture } from '@/components/layout/CaptureRegion'
import type { ReceiptHandlers } from '@/banking/receipt/receiptActions'
import type { AvatarPlace } from '@/core/constants'

/** What a screen tells the parts of a receipt that stand among the fields of its forms. */
export type ReceiptSurroundings = Readonly<{
  /** One of `Receipt.Status` or `Receipt.Other`. */
  status?: number
  serviceName?: string
  /** Takes the picture that is printed, shared and saved. */
  capture?: Capture
  handlers?: ReceiptHandlers
  /** The place at which the page names the user: one of `UserAvatarType`. */
  userAvatarType?: AvatarPlace
  /** The payment was looked up, not just made. */
  isStored?: boolean
}>

export const ReceiptContext = createContext<ReceiptSurroundings>({})
