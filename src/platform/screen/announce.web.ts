import type * as phone from './announce'

/** Outside of the app, since dialogs and menus silence whatever lies below them. */
function createLine() {
  const line = document.createElement('div')
  line.setAttribute('aria-live', 'polite')
  line.style.cssText = 'position: absolute; width: 1px; height: 1px; overflow: hidden; clip-path: inset(50%)'
  document.body.append(line)
  return line
}

let line: HTMLElement | undefined

export const say: typeof phone.say = (words) => {
  const spoken = (line ??= createLine())
  // The same words again are news only if the line was empty.
  spoken.textContent = ''
  setTimeout(() => (spoken.textContent = words), 100)
}

export const sayWhatIsNew: typeof phone.sayWhatIsNew = () => {}

export const announce: typeof phone.announce = () => {}
