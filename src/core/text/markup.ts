/** What a piece of wording may be enclosed in: "<b>Open</b>". */
const tagNames = ['pink', 'appcolor', 'b', 'bold', 'u', 'underline', 'disable', 'gray', 'i'] as const
export type Tag = (typeof tagNames)[number]

/** A piece of a text, and the tags round it from the outside in. */
export type Run = Readonly<{ text: string; tags: readonly Tag[] }>

/**
 * What the app or the bank says in its own words, which may hold markup. Once it holds data, too, it may be in runs:
 * there all markup has been read.
 */
export type Wording = string | readonly Run[]

/** Anything else between "<" and ">" is text. */
const TAG = new RegExp(`<(/?)(${tagNames.join('|')})>`, 'g')
const BREAK = /\\n|<LineBreak>/g

/** No wording stands within more tags. Without a limit, thousands that are never closed would stop the phone. */
const DEEPEST = 32

const hasMarkup = (text: string) => text.search(TAG) >= 0 || text.search(BREAK) >= 0

/**
 * Reads "<b><appcolor>Step 1:</appcolor> Open</b>". The bank writes a line break as "\n" in two characters or as
 * "<LineBreak>". A tag that was never opened is left out, one that is never closed lasts to the end.
 */
export function parseMarkup(wording: Wording): readonly Run[] {
  if (typeof wording !== 'string') return wording
  const text = wording.replace(BREAK, '\n')
  const runs: Run[] = []
  let tags: readonly Tag[] = []
  let start = 0
  const add = (end: number) => {
    if (end > start) runs.push({ text: text.slice(start, end), tags })
  }
  for (const match of text.matchAll(TAG)) {
    const [whole, slash] = match
    const tag = match[2] as Tag
    add(match.index)
    start = match.index + whole.length
    const opened = tags.lastIndexOf(tag)
    if (slash && opened >= 0) tags = tags.toSpliced(opened, 1)
    else if (!slash && tags.length < DEEPEST) tags = [...tags, tag]
  }
  add(text.length)
  return runs
}

/** The words alone, for whoever doesn't draw them: screen readers, the clipboard, other apps. */
export const plainWords = (wording: Wording) =>
  // Thousands of rows ask for the names of services, which hardly ever hold any.
  typeof wording === 'string' && !hasMarkup(wording)
    ? wording
    : parseMarkup(wording)
        .map(({ text }) => text)
        .join('')

/** Puts data into wording. Whatever they look like, they are drawn letter for letter. */
export function fillWording(wording: Wording, fill: (text: string) => string): Wording {
  if (typeof wording !== 'string') return wording
  const filled = fill(wording)
  if (filled === wording || !hasMarkup(filled)) return filled
  return parseMarkup(wording).map((run) => ({ ...run, text: fill(run.text) }))
}
