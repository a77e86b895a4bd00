import { isURL } from '@/core/values/validators'
import { getTitle } from '@/localisation/localised'
import { images } from './images'
import type { ImageKey } from './images'
import { isSvg } from './svgs'
import type { SvgKey } from './svgs'

export type Icon = { image: ImageKey } | { address: string } | { svg: SvgKey }

const isImage = (name: string): name is ImageKey => Object.hasOwn(images, name)
const isAddress = (name: string) => name.startsWith('data:image') || isURL(name)

/** What the name of an icon in the bank's configuration means; unknown names show nothing. It may differ by language. */
export function resolveIcon(given: unknown): Icon | undefined {
  const name = getTitle(given)
  if (!name.trim()) return undefined
  if (isImage(name)) return { image: name }
  if (isAddress(name)) return { address: name }
  const key = name.toLowerCase()
  return isSvg(key) ? { svg: key } : undefined
}

/** On tiles of the service catalogue, names in small letters come first. */
export function resolveTileIcon(given: unknown) {
  const name = getTitle(given)
  return (isAddress(name) ? undefined : resolveIcon(name.toLowerCase())) ?? resolveIcon(name)
}
