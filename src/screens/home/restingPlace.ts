/** Heights in pixels. */
type Page = Readonly<{ content: number; window: number }>

/**
 * Where the page comes to rest when it is let go at this offset. Its last part shows only while somebody pulls it up:
 * whoever comes near the end sees the page end above that part.
 */
export function restingPlace(offset: number, { content, window }: Page, size: (base: number) => number) {
  const isCloseToBottom = window + offset >= content - size(200)
  return isCloseToBottom ? Math.max(0, content - size(155) - window) : offset
}
