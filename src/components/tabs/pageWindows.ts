const SIZE = 5

/** Cuts pages into windows of five. The last one is filled up from the one before it. */
export const pageWindows = (pages: readonly number[]) =>
  Array.from({ length: Math.ceil(pages.length / SIZE) }, (_, place) => {
    const first = Math.max(0, Math.min(place * SIZE, pages.length - SIZE))
    return pages.slice(first, first + SIZE)
  })
