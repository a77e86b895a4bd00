import { isURL } from '@/core/values/validators'
import { images } from './images'
import type { ImageKey } from './images'
import { isSvg } from './svgs'
import type { SvgKey } from './svgs'

export type Icon = { image: ImageKey } | { address: string } | { svg: SvgKey }

const isImage = (name: string): name is ImageKey => Object.hasOwn(images, name)
const isAddress = (name: string) => name.startsWith('data:image') || isURL(name)

/** What the name of an icon in the bank's configuration means; unknown names show nothing. */
export function resolveIcon(name: unknown): Icon | undefined {
  if (typeof name !== 'string' || !name.trim()) return undefined
  if (isImage(name)) return { image: name }
  if (isAddress(name)) return { address: name }
  const key = name.toLowerCase()
  return isSvg(key) ? { svg: key } : undefined
}

/** On tiles of the service catalogue, names in small letters come first. */
export const resolveTileIcon = (name: unknown) =>
  typeof name === 'string' && !isAddress(name)
    ? (resolveIcon(name.toLowerCase()) ?? resolveIcon(name))
    : resolveIcon(name)
