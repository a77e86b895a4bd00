/** Pages to print, or to save as a PDF. Each is an element of the class "page", in valid XML. */
export type WrittenPages = Readonly<{ style: string; pages: readonly string[] }>

/** In CSS pixels. */
export const A4 = { width: 794, height: 1123 }

/** The paper for phones, in points. They would take US Letter, which is lower, so each page would need a second sheet. */
export const A4_PAPER = { width: 595, height: 842 }

const PAPER = `@page { size: A4; margin: 0 }
body { margin: 0 }
.page { width: ${A4.width}px; box-sizing: border-box }
.page:not(:last-child) { break-after: page }`

export const wholePage = ({ style, pages }: WrittenPages) =>
  `<!doctype html><html><head><meta charset="utf-8"/><style>${PAPER}\n${style}</style></head>` +
  `<body>${pages.join('')}</body></html>`
