import { readText } from '@/core/values/readers'
import type { LooseParams } from './routes'

/** What the app knows about an open screen. */
export type Opening = {
  /** A push message has led here, and the user hasn't agreed to a change yet. */
  needsConsent: boolean
  /** This screen, or one that led here, has changed something at the bank, or may have. */
  hasChanged: boolean
  /** Links and requests for money have to wait, since the user must see the result of a payment or of a changed secret first. */
  blocksMessages: boolean
  /** How many parts of the screen ask the user for a PIN, or to confirm a payment. Then all messages have to wait. */
  questions: number
  /** A link has opened this screen, in a form or from outside the app. Back returns to the screen below, such as a form. */
  isByLink?: boolean
  /** The screen's title. Until the screen has set it, the name of the pressed item, if known. */
  title: string
  /** The result of the screen, for `openForResult`. */
  result?: unknown
}

/** The keys are the screens' own `params` objects, so no parameter can fake or change these values. */
const openings = new WeakMap<object, Opening>()

export const openingOf = (params: object | undefined) => params && openings.get(params)

/**
 * Copies the parameters of a new screen, and notes for the copy what is known about the opening screen. An object that
 * has been through this already is returned as it is.
 */
export function beginOpening(
  params: LooseParams = {},
  { needsConsent = false, hasChanged = false, blocksMessages = false, isByLink = false }: Partial<Opening> = {},
) {
  if (openings.has(params)) return params
  const own = { ...params }
  const title = readText(params.title) ?? ''
  openings.set(own, { needsConsent, hasChanged, blocksMessages, questions: 0, isByLink, title })
  return own
}
