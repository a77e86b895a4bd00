import { webPage } from './webPage.ts'

/** Another company's chat, which answers every message. */
export const chatPage = webPage({
  language: 'en',
  title: 'Chat with us',
  body: `<style>
html, body { height: 100% }
body { display: flex; flex-direction: column; box-sizing: border-box }
ol { flex: 1; overflow: auto; margin: 0; padding: 0; list-style: none }
li { width: fit-content; max-width: 80%; margin: 8px 0; padding: 8px 14px; border-radius: 16px; background: var(--received) }
li.mine { margin-inline-start: auto; background: var(--sent) }
form { display: flex; gap: 8px }
input { flex: 1; min-width: 0; padding: 10px 14px; border: 1px solid var(--line); border-radius: 12px; background: var(--page); color: inherit; font: inherit }
form button { width: auto; margin: 0 }
</style>
<ol aria-live="polite"><li></li></ol>
<form><input aria-label="Message" autocomplete="off"><button></button></form>`,
  script: `
// The page's address is the same in every language, so the phone's language counts.
const words = navigator.language.startsWith('my')
  ? {
      title: 'ကျွန်ုပ်တို့နှင့် စကားပြောပါ',
      hello: 'မင်္ဂလာပါ။ ဘာကူညီပေးရမလဲ။',
      send: 'ပို့မည်',
      thanks: 'ကျေးဇူးတင်ပါသည်။ စစ်ဆေးပေးနေပါသည် - ',
    }
  : { title: 'Chat with us', hello: 'Hello! What can we do for you?', send: 'Send', thanks: 'Thank you. We are looking into it: ' }
for (const [place, name] of [['h1', 'title'], ['li', 'hello'], ['form button', 'send']]) {
  document.querySelector(place).textContent = words[name]
}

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
  say(words.thanks + input.value)
  input.value = ''
}`,
})
