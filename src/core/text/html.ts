import { decodeEntities } from './entities'

/** A piece of a text, the tags around it, the outermost first, and its link. */
export type HtmlRun = Readonly<{ text: string; tags: readonly string[]; link?: string }>

/** A paragraph, heading or list item. */
export type HtmlBlock = Readonly<{
  runs: readonly HtmlRun[]
  /** The number of lists around it. */
  depth: number
  /** "•" or "2.", before the first block of a list item. */
  marker?: string
}>

type Tag = { name: string; link?: string; items: number; marker?: string }

const isBlock = (name: string) =>
  /^(p|div|h[1-6]|ul|ol|li|table|tr|blockquote|pre|section|article|header|footer|hr)$/.test(name)
const isList = ({ name }: Tag) => name === 'ul' || name === 'ol'
const isHidden = ({ name }: Tag) => /^(head|script|style|template|title)$/.test(name)

const isEmptyTag = (name: string) => /^(hr|img|input|link|meta|wbr)$/.test(name)

/** Comments, and scripts and styles with their content. */
const hidden = /<!--.*?(-->|$)|<!.*?>|<(script|style)\b.*?(<\/\2\s*>|$)/gis
/** A tag, or the text up to the next one. */
const piece = /<(\/?)([a-z][a-z\d]*)((?:"[^"]*"|'[^']*'|[^"'<>])*)>|<?[^<]+|</gi

/** Spaces and line breaks in a row count as one space, as in a browser. */
const collapse = (text: string) => text.replace(/[ \t\r\n\f]+/g, ' ')

/** Splits simple HTML, such as the bank's notices and terms, into blocks of text. */
export function readHtml(html: string): HtmlBlock[] {
  const blocks: HtmlBlock[] = []
  const open: Tag[] = []
  let runs: HtmlRun[] = []

  const add = (text: string) => {
    const isAtStart = /(^|[ \n])$/.test(runs.at(-1)?.text ?? '')
    const kept = isAtStart && text !== '\n' ? text.trimStart() : text
    const link = open.findLast((tag) => tag.link)?.link
    if (kept && !open.some(isHidden))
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

  function start(name: string, attributes: string) {
    if (name === 'br') return add('\n')
    if (isBlock(name)) endBlock()
    // Many pages don't close these tags.
    if (open.at(-1)?.name === name && /^(li|p)$/.test(name)) open.pop()
    const list = open.findLast(isList)
    const marker = name === 'li' ? (list?.name === 'ol' ? `${++list.items}.` : '•') : undefined
    const [, , quoted, bare] = /\bhref\s*=\s*(?:(["'])(.*?)\1|([^\s"'>]+))/is.exec(attributes) ?? []
    const link = name === 'a' ? decodeEntities(quoted ?? bare ?? '') : undefined
    if (!isEmptyTag(name)) open.push({ name, link, items: 0, marker })
  }

  function end(name: string) {
    if (isBlock(name)) endBlock()
    const index = open.findLastIndex((tag) => tag.name === name)
    if (index >= 0) open.splice(index)
  }

  for (const [text, slash, name, attributes = ''] of html.replace(hidden, '').matchAll(piece)) {
    if (name === undefined) add(collapse(decodeEntities(text)))
    else if (slash) end(name.toLowerCase())
    else start(name.toLowerCase(), attributes)
  }
  endBlock()
  return blocks
}

/** The text without tags. */
export const htmlWords = (html: string) =>
  readHtml(html)
    .map(({ runs }) => runs.map(({ text }) => text).join(''))
    .join(' ')
