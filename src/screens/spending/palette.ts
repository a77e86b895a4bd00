/** The slice and the card of a service have the same colour. The order is that of the services in the bank's answer. */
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
