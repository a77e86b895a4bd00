import { createContext } from 'react'
import type { Capture } from '@/components/layout/CaptureRegion'
import type { ReceiptHandlers } from '@/banking/receipt/receiptActions'
import type { AvatarPlace } from '@/core/constants'

/** The screen's data for those parts of a receipt that are fields of a form. */
export type ReceiptSurroundings = Readonly<{
  /** One of `Receipt.Status` or `Receipt.Other`. */
  status?: number
  serviceName?: string
  /** Takes the picture to print, share or save. */
  capture?: Capture
  handlers?: ReceiptHandlers
  /** How the page shows the user's name: one of `UserAvatarType`. */
  userAvatarType?: AvatarPlace
  /** It is the receipt of an earlier payment. */
  isStored?: boolean
}>

export const ReceiptContext = createContext<ReceiptSurroundings>({})
