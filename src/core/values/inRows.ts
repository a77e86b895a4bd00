/** In rows, or on pages, of so many. The last one may be shorter. */
export const inRows = <Item>(items: readonly Item[], count: number): readonly (readonly Item[])[] =>
  Array.from({ length: Math.ceil(items.length / count) }, (_, row) => items.slice(row * count, (row + 1) * count))
