import type { ShareContent, Shared } from './share'

async function shareFile({ title, url }: Shared) {
  const blob = await (await fetch(url)).blob()
  const file = new File([blob], `${title}.${blob.type.split('/').at(-1)}`, { type: blob.type })
  if (navigator.canShare?.({ files: [file] })) return navigator.share({ title, files: [file] })
  const link = document.createElement('a')
  link.href = URL.createObjectURL(blob)
  link.download = file.name
  link.click()
  URL.revokeObjectURL(link.href)
}

export const shareContent: ShareContent = async (shared) => {
  const { title, message, url } = shared
  if (/^(data|blob):/.test(url)) {
    await shareFile(shared)
    return false
  }
  if (typeof navigator.share === 'function') {
    await navigator.share(url ? { title, url } : { title, text: message })
    return false
  }
  await navigator.clipboard.writeText(url || message)
  return true
}
