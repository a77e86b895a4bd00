/** Splits items into rows, or pages, of `count`. The last one may be shorter. */
export const inRows = <Item>(items: readonly Item[], count: number): readonly (readonly Item[])[] =>
  Array.from({ length: Math.ceil(items.length / count) }, (_, row) => items.slice(row * count, (row + 1) * count))
