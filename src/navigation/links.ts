import { DeepLinkPrefix } from '@/core/constants'
import { getScreenAndParams } from '@/core/records/configured'
import { getUrlParameter } from '@/core/text/links'
import { readOwn } from '@/core/values/objects'
import { AppCache } from '@/store/preferences'
import { isInside } from '@/store/session'
import { openByLink } from './navigator'
import { keep, openInTurn } from './outside'
import type { LooseParams } from './routes'

/** The parameters that a link may set, by screen. Links can't open any other screen. */
export type LinkRules = Readonly<Record<string, readonly string[] | undefined>>
type LinkTarget = Readonly<{
  screenName: string
  params: LooseParams
  /** The user who was logged in when the link arrived. Without one, it is for the next user who logs in. */
  user?: string
}>

/** In characters. A link may be stored with the settings, and a cheap phone needs seconds to encrypt a megabyte. */
const MAX_LENGTH = 5000

/** Anyone can write a link, so it only opens screens and sets parameters that the rules name. Values aren't decoded. */
export function readLink(address: string, rules: LinkRules): LinkTarget | undefined {
  if (address.length > MAX_LENGTH) return undefined
  const route = address.startsWith(DeepLinkPrefix) ? address.slice(DeepLinkPrefix.length) : ''
  const screenName = address.includes('redpacket')
    ? 'RedPacketClaimScreen'
    : getScreenAndParams(route).screenName.replace(/\/$/, '')
  const allowed = readOwn(rules, screenName) as LinkRules[string]
  if (!allowed) return undefined
  const given = getUrlParameter(address)
  const params = Object.fromEntries(Object.entries(given).filter(([name]) => allowed.includes(name)))
  return { screenName, params }
}

/** Stores the link until the home screen opens it. */
export function keepLink(address: string, rules: LinkRules) {
  const target = readLink(address, rules)
  if (target) keep({ setting: 'KEY_REDIRECT_FROM_LINK', content: target })
}

export const openTarget = (target: LinkTarget) =>
  openInTurn({
    setting: 'KEY_REDIRECT_FROM_LINK',
    isTapped: false,
    content: isInside() ? { ...target, user: AppCache.get('LOGINUSERNAME') } : target,
    open: () => openByLink(target.screenName, target.params),
  })

export async function followLink(address: string, rules: LinkRules) {
  const target = readLink(address, rules)
  if (target) await openTarget(target)
}
