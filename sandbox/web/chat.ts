import { webPage } from './webPage.ts'

/** Another company's chat, with somebody who always has an answer. */
export const chatPage = webPage({
  language: 'en',
  title: 'Chat with us',
  body: `<style>
html, body { height: 100% }
body { display: flex; flex-direction: column; box-sizing: border-box }
ol { flex: 1; overflow: auto; margin: 0; padding: 0; list-style: none }
li { width: fit-content; max-width: 80%; margin: 8px 0; padding: 8px 14px; border-radius: 16px; background: var(--told) }
li.mine { margin-inline-start: auto; background: var(--said) }
form { display: flex; gap: 8px }
input { flex: 1; min-width: 0; padding: 10px 14px; border: 1px solid var(--line); border-radius: 12px; background: var(--page); color: inherit; font: inherit }
form button { width: auto; margin: 0 }
</style>
<ol aria-live="polite"><li>Hello! What can we do for you?</li></ol>
<form><input aria-label="Message" autocomplete="off"><button>Send</button></form>`,
  script: `
const list = document.querySelector('ol')
const say = (text, name = '') => {
  const line = document.createElement('li')
  line.textContent = text
  line.className = name
  list.append(line)
  line.scrollIntoView()
}
document.querySelector('form').onsubmit = (event) => {
  event.preventDefault()
  const input = document.querySelector('input')
  if (!input.value.trim()) return
  say(input.value, 'mine')
  say('Thank you. We are looking into it: ' + input.value)
  input.value = ''
}`,
})
