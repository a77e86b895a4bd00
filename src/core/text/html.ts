import { Parser } from 'htmlparser2'

/** A piece of a text, the tags round it from the outside in, and where it leads. */
export type HtmlRun = Readonly<{ text: string; tags: readonly string[]; link?: string }>

/** A paragraph, heading or list item. */
export type HtmlBlock = Readonly<{
  runs: readonly HtmlRun[]
  /** How many lists it stands in. */
  depth: number
  /** "•" or "2.", before the first block of a list item. */
  marker?: string
}>

type Tag = { name: string; link?: string; items: number; marker?: string }

const isBlock = (name: string) =>
  /^(p|div|h[1-6]|ul|ol|li|table|tr|blockquote|pre|section|article|header|footer|hr)$/.test(name)
const isList = ({ name }: Tag) => name === 'ul' || name === 'ol'
const isUnseen = ({ name }: Tag) => /^(head|script|style|template|title)$/.test(name)

/** Blanks and line ends between words count as one blank, as in a browser. */
const collapse = (text: string) => text.replace(/[ \t\r\n\f]+/g, ' ')

/** Reads simple HTML, such as notices and terms of the bank, into blocks of text. */
export function readHtml(html: string): HtmlBlock[] {
  const blocks: HtmlBlock[] = []
  const open: Tag[] = []
  let runs: HtmlRun[] = []

  const add = (text: string) => {
    const isAtStart = /(^|[ \n])$/.test(runs.at(-1)?.text ?? '')
    const kept = isAtStart && text !== '\n' ? text.trimStart() : text
    const link = open.findLast((tag) => tag.link)?.link
    if (kept && !open.some(isUnseen))
      runs.push({ text: kept, tags: open.map(({ name }) => name), ...(link && { link }) })
  }

  const endBlock = () => {
    const last = runs.at(-1)
    if (last) runs[runs.length - 1] = { ...last, text: last.text.trimEnd() }
    const item = open.findLast(({ marker }) => marker)
    if (runs.some(({ text }) => text)) {
      blocks.push({ runs, depth: open.filter(isList).length, ...(item && { marker: item.marker }) })
      if (item) item.marker = undefined
    }
    runs = []
  }

  const parser = new Parser({
    ontext: (text) => add(collapse(text)),
    onopentag(name, { href }) {
      if (name === 'br') return add('\n')
      if (isBlock(name)) endBlock()
      const list = open.findLast(isList)
      const marker = name === 'li' ? (list?.name === 'ol' ? `${++list.items}.` : '•') : undefined
      open.push({ name, link: name === 'a' ? href : undefined, items: 0, marker })
    },
    onclosetag(name) {
      if (name === 'br') return
      if (isBlock(name)) endBlock()
      open.pop()
    },
  })
  parser.end(html)
  endBlock()
  return blocks
}

/** What is left of it without tags. */
export const htmlWords = (html: string) =>
  readHtml(html)
    .map(({ runs }) => runs.map(({ text }) => text).join(''))
    .join(' ')
