import { isURL } from '@/core/values/validators'
import { getTitle } from '@/localisation/localised'
import { images } from './images'
import type { ImageKey } from './images'
import { isSvg } from './svgs'
import type { SvgKey } from './svgs'

/** An `svg` without a key is drawn as "?". */
export type Icon = { image: ImageKey } | { address: string } | { svg: SvgKey | undefined }

const isImage = (name: string): name is ImageKey => Object.hasOwn(images, name)
const isAddress = (name: string) => name.startsWith('data:image') || isURL(name)

/** The icon for a name in the bank's configuration, which may differ by language. `undefined` for unknown names. */
export function resolveIcon(given: unknown): Icon | undefined {
  const name = getTitle(given)
  if (!name.trim()) return undefined
  if (isImage(name)) return { image: name }
  if (isAddress(name)) return { address: name }
  const key = name.toLowerCase()
  return isSvg(key) ? { svg: key } : undefined
}

/** The same for menus, sheets and empty lists, which ignore blanks around the name, and show "?" for unknown names. */
export function resolveMenuIcon(given: unknown): Icon | undefined {
  const name = getTitle(given).trim()
  return name ? (resolveIcon(name) ?? { svg: undefined }) : undefined
}

/** The same for tiles in the list of services, which try the name in lower case first. */
export function resolveTileIcon(given: unknown) {
  const name = getTitle(given)
  return (isAddress(name) ? undefined : resolveIcon(name.toLowerCase())) ?? resolveIcon(name)
}
