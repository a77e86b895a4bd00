/** A piece of a text, and the tags round it from the outside in. */
export type Run = Readonly<{ text: string; tags: readonly string[] }>

const TAG = /<(\/?)([A-Za-z][\w-]*)>/g

/**
 * Reads "<b><appcolor>Step 1:</appcolor> Open</b>". Texts of the bank write a line break as "\n" in two characters or
 * as "<LineBreak>". A tag that was never opened is left out, one that is never closed lasts to the end.
 */
export function parseMarkup(source: string): Run[] {
  const text = source.replaceAll('\\n', '\n').replaceAll('<LineBreak>', '\n')
  const runs: Run[] = []
  let tags: readonly string[] = []
  let start = 0
  const add = (end: number) => {
    if (end > start) runs.push({ text: text.slice(start, end), tags })
  }
  for (const match of text.matchAll(TAG)) {
    const [tag, slash, name = ''] = match
    add(match.index)
    start = match.index + tag.length
    const opened = tags.lastIndexOf(name)
    if (!slash) tags = [...tags, name]
    else if (opened >= 0) tags = tags.toSpliced(opened, 1)
  }
  add(text.length)
  return runs
}
