/** The tags that a text may contain, as in "<b>Open</b>". */
const tagNames = ['pink', 'appcolor', 'b', 'bold', 'u', 'underline', 'disable', 'gray', 'i'] as const
export type Tag = (typeof tagNames)[number]

/** A piece of a text, and the tags around it, the outermost first. */
export type Run = Readonly<{ text: string; tags: readonly Tag[] }>

/**
 * A text of the app or the bank, which may contain markup. Once data is filled in, it may be a list of runs, whose
 * markup has been parsed already.
 */
export type Wording = string | readonly Run[]

const TAG = /<(\/?)([a-z]\w*)>/gi
const BREAK = /\\n|<LineBreak>/g

/** The most tags around a text. Without a limit, thousands of unclosed tags would freeze the phone. */
const DEEPEST = 32

const hasMarkup = (text: string) => text.search(TAG) >= 0 || text.search(BREAK) >= 0

/**
 * Reads "<b><appcolor>Step 1:</appcolor> Open</b>". The bank writes a line break as "\n" in two characters or as
 * "<LineBreak>". A closing tag without an opening one is ignored, and an unclosed tag lasts to the end. Other tags, such as
 * "<strong>", have no style. They are left out if the text both opens and closes them, and otherwise shown as text.
 */
export function parseMarkup(wording: Wording): readonly Run[] {
  if (typeof wording !== 'string') return wording
  const text = wording.replace(BREAK, '\n')
  const written = new Set(text.match(TAG))
  const runs: Run[] = []
  let tags: readonly Tag[] = []
  let start = 0
  const add = (end: number) => {
    if (end > start) runs.push({ text: text.slice(start, end), tags })
  }
  for (const match of text.matchAll(TAG)) {
    const [whole, slash, name] = match
    const tag = tagNames.find((one) => one === name)
    if (!tag && !(written.has(`<${name}>`) && written.has(`</${name}>`))) continue
    add(match.index)
    start = match.index + whole.length
    if (!tag) continue
    const opened = tags.lastIndexOf(tag)
    if (slash && opened >= 0) tags = tags.toSpliced(opened, 1)
    else if (!slash && tags.length < DEEPEST) tags = [...tags, tag]
  }
  add(text.length)
  return runs
}

/** The text without markup, for screen readers, the clipboard and other apps. */
export const plainWords = (wording: Wording) =>
  // Lists call this for thousands of names, which hardly ever contain markup.
  typeof wording === 'string' && !hasMarkup(wording)
    ? wording
    : parseMarkup(wording)
        .map(({ text }) => text)
        .join('')

/** Fills data into a text. Markup in the data isn't parsed, but shown as it is. */
export function fillWording(wording: Wording, fill: (text: string) => string): Wording {
  if (typeof wording !== 'string') return wording
  const filled = fill(wording)
  if (filled === wording || !hasMarkup(filled)) return filled
  return parseMarkup(wording).map((run) => ({ ...run, text: fill(run.text) }))
}
