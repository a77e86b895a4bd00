const SIZE = 5

/** Splits pages into groups of five. The last group is filled with pages from the one before it. */
export const pageWindows = (pages: readonly number[]) =>
  Array.from({ length: Math.ceil(pages.length / SIZE) }, (_, index) => {
    const first = Math.max(0, Math.min(index * SIZE, pages.length - SIZE))
    return pages.slice(first, first + SIZE)
  })
