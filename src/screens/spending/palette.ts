/** Each service has one colour, on its slice and on its card. The first service that was paid for gets the first one. */
export const palette = [
  '#9152ff',
  '#de4242',
  '#1287cb',
  '#25a94c',
  '#c87f1e',
  '#c91e4c',
  '#f28f43',
  '#77a1e5',
  '#c42525',
  '#a6c96a',
] as const

export const colourOf = (index: number) => palette[index % palette.length]!
