import { readText } from '@/core/values/readers'
import type { LooseParams } from './routes'

/** What the app knows of an open screen. */
export type Opening = {
  /** A push message has led here, and the user hasn't agreed to anything yet. */
  needsConsent: boolean
  /** Something was changed at the bank on the way here, or may have been. */
  hasChanged: boolean
  /** Money has moved on the way here, or is about to, or a secret has changed: what is said of it must not be covered. */
  blocksMessages: boolean
  /** A form has led here by a link: the way back leads to it, with all that the user has typed. */
  isFromForm?: boolean
  /** What the screen says that it is called; until then the name of what the user has pressed, if that is known. */
  title: string
  /** What the screen tells the one that asked it, once it has gone. */
  result?: unknown
}

/** By the very record that the screen was opened with, so that no parameter can forge or unset it. */
const openings = new WeakMap<object, Opening>()

export const openingOf = (params: object | undefined) => params && openings.get(params)

/**
 * The parameters of a screen that is about to open, in a record of its own. It takes on what is known of the screen that
 * opens it. What has begun already stays as it is.
 */
export function beginOpening(
  params: LooseParams = {},
  { needsConsent = false, hasChanged = false, blocksMessages = false, isFromForm = false }: Partial<Opening> = {},
) {
  if (openings.has(params)) return params
  const own = { ...params }
  openings.set(own, { needsConsent, hasChanged, blocksMessages, isFromForm, title: readText(params.title) ?? '' })
  return own
}
