/** Heights in pixels. */
type Page = Readonly<{ content: number; window: number }>

/**
 * The offset to which the page moves when the user stops scrolling. The page's last part is visible only while the user
 * pulls it up, so near the end the page moves back above that part.
 */
export function snapOffset(offset: number, { content, window }: Page, size: (base: number) => number) {
  const isCloseToBottom = window + offset >= content - size(200)
  return isCloseToBottom ? Math.max(0, content - size(155) - window) : offset
}
