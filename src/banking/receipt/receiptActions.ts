import { Receipt } from '@/core/constants'
import { statusOf } from '@/core/money/statuses'
import { readText } from '@/core/values/readers'
import { getTitle } from '@/localisation/localised'
import { setting } from '@/localisation/strings'
import type { ExportColumn, Utilities } from '@/forms/options/receiptOptions'

const actions = ['print', 'share', 'download', 'schedule', 'favourite', 'repeat', 'tryAgain', 'refund'] as const
export type ReceiptAction = (typeof actions)[number]
/** The actions that have a card. "Try Again" is the page's main button, and no screen repeats a payment. */
export type CardAction = Exclude<ReceiptAction, 'repeat' | 'tryAgain'>

const { Status, StatusDetailed, Type } = Receipt
const files: readonly ReceiptAction[] = ['print', 'share', 'download']
const filesAndRetry = [...files, 'tryAgain'] as const

/** The actions that make sense for a receipt, by its type and the status of the payment. */
const allowed: Readonly<Record<number, Readonly<Record<number, readonly ReceiptAction[]>>>> = {
  [Type.Fresh]: {
    // Only a successful payment can be scheduled or saved as a favourite.
    [Status.SUCCESS]: [...files, 'schedule', 'favourite'],
    [Status.FAILED]: filesAndRetry,
    [Status.PENDING]: files,
    [Status.COMMON]: [...filesAndRetry, 'refund'],
  },
  [Type.Detailed]: {
    [StatusDetailed.PENDING]: files,
    [StatusDetailed.SUCCESS]: files,
    [StatusDetailed.FAILED]: filesAndRetry,
    [StatusDetailed.REVERSED]: files,
    [StatusDetailed.ROLLBACK]: files,
  },
  [Type.Favourite]: {
    [StatusDetailed.PENDING]: ['share', 'download'],
    [StatusDetailed.SUCCESS]: ['repeat'],
    [StatusDetailed.FAILED]: ['tryAgain'],
  },
}

/**
 * A screen's own functions for some actions. Each gets the usual function, which it can call. For a download it also
 * gets the chosen kind of file, and can pass its own rows for a table.
 */
export type ReceiptHandlers = Partial<
  Readonly<Record<CardAction, (usual: (rows?: readonly unknown[]) => void, kind?: FileKind) => void>>
>

export type ReceiptKind = Readonly<{
  /** One of `Receipt.Type`. */
  type?: number
  /** One of `Receipt.Status` for a fresh receipt, else one of `Receipt.StatusDetailed`. */
  status: number
  /** Whether the payment can be refunded. The page doesn't configure this. */
  isRefundable?: boolean
}>

/** Whether a payment can be refunded: only successful ones to merchants can. `read` finds a value in `savedData`. */
export const isRefundable = (read: (path: string) => unknown) =>
  statusOf(read('loadResponse.data.TransactionHistoryList.EMONEY.TransactionStatus')).detailed ===
    StatusDetailed.SUCCESS &&
  readText(read('loadResponse.data.TransactionHistoryList.EMONEY.Product')) === setting('common.mmqr.productID')

/** The actions that the page configures and that make sense for this receipt. */
export function receiptActions(
  { isPrint, isShare, isDownload, isSchedule, isMarkFavourite, isRepeat, isTryAgain }: Utilities,
  { type = Type.Fresh, status, isRefundable = false }: ReceiptKind,
): readonly ReceiptAction[] {
  const isAsked: Record<ReceiptAction, boolean | undefined> = {
    print: isPrint?.enabled,
    share: isShare,
    download: isDownload?.enabled,
    schedule: isSchedule?.enabled,
    favourite: isMarkFavourite?.enabled,
    repeat: isRepeat?.enabled,
    tryAgain: isTryAgain?.enabled,
    refund: isRefundable,
  }
  return actions.filter((action) => isAsked[action] && allowed[type]?.[status]?.includes(action))
}

export type FileKind = 'csv' | 'pdf' | 'image'

export const exportColumns = ({ isDownload }: Utilities): readonly ExportColumn[] => isDownload?.exportFileColumn ?? []

/** The kinds of file that a receipt can be saved as. Without a configured one, that is a picture. A table needs columns. */
export function downloadChoices(utilities: Utilities): readonly Readonly<{ kind: FileKind; text: string }>[] {
  const { isCSV, isPDF, isImage } = utilities.isDownload?.options ?? {}
  const hasColumns = exportColumns(utilities).length > 0
  const offered = [
    { kind: 'csv', choice: hasColumns ? isCSV : undefined, usual: 'CSV' },
    { kind: 'pdf', choice: isPDF, usual: 'PDF' },
    { kind: 'image', choice: isImage, usual: 'Image' },
  ] as const
  const choices = offered
    .filter(({ choice }) => choice?.enabled)
    .map(({ kind, choice, usual }) => ({ kind, text: (!choice?.default && getTitle(choice?.custom)) || usual }))
  return choices.length > 0 ? choices : [{ kind: 'image', text: 'Image' }]
}
