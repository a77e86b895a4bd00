import { DeepLinkPrefix } from '@/core/constants'
import { getScreenAndParams } from '@/core/records/configured'
import { getUrlParameter } from '@/core/text/links'
import { readOwn } from '@/core/values/objects'
import { AppCache } from '@/store/preferences'
import { isInside } from '@/store/session'
import { openRoute } from './navigator'
import { keep, openInTurn } from './outside'
import type { LooseParams } from './routes'

/** The parameters that a link may set, by screen. No link opens any other screen. */
export type LinkRules = Readonly<Record<string, readonly string[] | undefined>>
type LinkTarget = Readonly<{
  screenName: string
  params: LooseParams
  /** Who was inside when it came. Before a login it is for whoever logs in next. */
  user?: string
}>

/** In letters. Until the next login a link is kept with the settings, and a cheap phone takes seconds to seal a megabyte. */
const LONGEST = 5000

/** Anybody can write a link: it opens what the rules name, and with nothing else. Values stay as they are written. */
export function readLink(address: string, rules: LinkRules): LinkTarget | undefined {
  if (address.length > LONGEST) return undefined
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

/** The home screen opens it, once it stands. */
export function keepLink(address: string, rules: LinkRules) {
  const target = readLink(address, rules)
  if (target) keep({ place: 'KEY_REDIRECT_FROM_LINK', what: target })
}

export const openTarget = (target: LinkTarget) =>
  openInTurn({
    place: 'KEY_REDIRECT_FROM_LINK',
    what: isInside() ? { ...target, user: AppCache.get('LOGINUSERNAME') } : target,
    open: () => openRoute(target.screenName, target.params),
  })

export async function followLink(address: string, rules: LinkRules) {
  const target = readLink(address, rules)
  if (target) await openTarget(target)
}
