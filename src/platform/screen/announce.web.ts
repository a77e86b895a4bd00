import type * as phone from './announce'

/**
 * Stands outside the app, since screen readers ignore everything below a dialog. In a shadow tree, only screen readers
 * find the text, which the page shows already.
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

/** In milliseconds. Screen readers repeat a text only if the line was empty for a while. */
const EMPTY_TIME = 100
/** Then the screen reader has read the text. It is removed, so that the browser's next user doesn't find it. */
const READING_TIME = 2000

let line: HTMLElement | undefined
let clock: ReturnType<typeof setTimeout> | undefined
let words: Readonly<{ text: string }>[] = []

function write(spoken: HTMLElement) {
  spoken.textContent = words.map(({ text }) => text).join(', ')
  words = []
  clock = setTimeout(() => (spoken.textContent = ''), READING_TIME)
}

export const say: typeof phone.say = (text) => {
  const own = { text }
  const spoken = (line ??= createLine())
  if (words.length === 0) {
    clearTimeout(clock)
    spoken.textContent = ''
    clock = setTimeout(() => write(spoken), EMPTY_TIME)
  }
  words.push(own)
  return () => {
    const isUnsaid = words.includes(own)
    words = words.filter((one) => one !== own)
    return isUnsaid
  }
}

const nothing = () => false

export const announceAlert: typeof phone.announceAlert = () => nothing

export const announce: typeof phone.announce = () => nothing
