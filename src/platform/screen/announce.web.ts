import type * as phone from './announce'

/**
 * Outside of the app, since dialogs and menus silence whatever lies below them, and in a tree of its own: nobody but a
 * screen reader comes upon the same words twice.
 */
function createLine() {
  const line = document.createElement('div')
  line.setAttribute('aria-live', 'polite')
  line.style.cssText = 'position: absolute; width: 1px; height: 1px; overflow: hidden; clip-path: inset(50%)'
  const host = document.createElement('div')
  host.attachShadow({ mode: 'closed' }).append(line)
  document.body.append(host)
  return line
}

/** In milliseconds. The same words again are news only if the line was empty for a while. */
const EMPTY = 100
/** Then they have been taken up. Whoever uses the browser next must not come upon them. */
const TAKEN = 2000

let line: HTMLElement | undefined
let clock: ReturnType<typeof setTimeout> | undefined
let words: Readonly<{ text: string }>[] = []

function write(spoken: HTMLElement) {
  spoken.textContent = words.map(({ text }) => text).join(', ')
  words = []
  clock = setTimeout(() => (spoken.textContent = ''), TAKEN)
}

export const say: typeof phone.say = (text) => {
  const own = { text }
  const spoken = (line ??= createLine())
  if (words.length === 0) {
    clearTimeout(clock)
    spoken.textContent = ''
    clock = setTimeout(() => write(spoken), EMPTY)
  }
  words.push(own)
  return () => {
    const isUnsaid = words.includes(own)
    words = words.filter((one) => one !== own)
    return isUnsaid
  }
}

const nothing = () => false

export const sayWhatIsNew: typeof phone.sayWhatIsNew = () => nothing

export const announce: typeof phone.announce = () => nothing
