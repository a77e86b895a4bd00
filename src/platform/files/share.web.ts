import type { ShareContent } from './share'

export const shareContent: ShareContent = async ({ title, message, url }) => {
  if (typeof navigator.share === 'function') {
    await navigator.share(url ? { title, url } : { title, text: message })
    return false
  }
  await navigator.clipboard.writeText(url || message)
  return true
}
