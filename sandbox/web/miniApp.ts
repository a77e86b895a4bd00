/*
 * Builds a page whose buttons each post one message to the app around it and show what comes back.
 * One table feeds both halves of the page: its names become the labels in the HTML, its values
 * become functions in the script, and a click finds its function by the button's text. Replies
 * arrive in `handleNativeResponse`, which shows them shortened and sends the fields of a
 * "getToken" reply to the server to be opened.
 */
import { webPage } from './webPage.ts'

/**
 * Only the title is translated; buttons and other text are English in both languages.
 */
const titles: Readonly<Record<string, string>> = { en: 'Coupon shop', mm: 'ကူပွန်ဆိုင်' }

/** The message that each button sends to the app. The server encrypts the tokens. */
const buttons = {
  'Set a token': `{ event: 'setToken', service, token: await ask('seal', 'coupon-' + Date.now()) }`,
  'Get the token': `{ event: 'getToken', service }`,
  'Clear the token': `{ event: 'clearToken', service }`,
  'Share a link': `{ event: 'Share', url: location.origin + '/miniapp' }`,
  'Share a text': `{ event: 'Share', message: 'Two coffees for one' }`,
  'Share a picture': `{ event: 'Share', url: picture() }`,
  'Share a file of the app': `{ event: 'Share', url: 'file:///data/settings' }`,
  'Set the colour': `{ event: 'siteColor', color: '#a0005f' }`,
  'Close the shop': `{ event: 'closeMiniApp' }`,
}

/** Another company's page in the app. It shows each reply, and what its own server decrypts from it. */
export function miniAppPage(language: string) {
  // A language without a title, such as "ar", gets the English page. The script still shows "ar"
  // as the language, because it reads `lang` from the address.
  const known = titles[language] ? language : 'en'
  return webPage({
    language: known,
    title: titles[known]!,
    body: `<style>
main { display: grid; grid-template-columns: 1fr 1fr; gap: 8px }
main button { margin: 0; line-height: 1.3 }
h2 { margin: 16px 0 0; font-size: 17px }
pre { min-height: 1.6em; margin: 0; font-size: 14px; white-space: pre-wrap }
</style>
<p>Language: <b id="language"></b></p>
<main>
${Object.keys(buttons)
  .map((name) => `<button>${name}</button>`)
  .join('\n')}
</main>
<nav><a id="elsewhere">The same page elsewhere</a></nav>
<h2>Its server reads</h2><pre id="read"></pre>
<h2>The page itself got</h2><pre id="got"></pre>`,
    script: `
const service = 'coupon shop'
const show = (id, text) => { document.getElementById(id).textContent = text }
const ask = async (what, text) => (await fetch('/miniapp/' + what + '?text=' + encodeURIComponent(text))).text()

// On phones, the web view passes messages to the app. In a browser, this page is a frame in the app's page.
window.ReactNativeWebView ??= { postMessage: (text) => parent.postMessage(text, '*') }
addEventListener('message', ({ source, data }) => { if (source === parent) handleNativeResponse(data) })

async function handleNativeResponse(reply) {
  const read = {}
  for (const name of reply.event === 'getToken' ? ['token', 'phone', 'nrc'] : []) {
    read[name] = reply[name] && await ask('open', reply[name])
  }
  show('read', JSON.stringify(read, null, 2))
  show('got', JSON.stringify(reply, (_name, value) => value.length > 40 ? value.slice(0, 20) + '…' : value, 2))
}

function picture() {
  const canvas = document.createElement('canvas')
  canvas.getContext('2d').fillRect(0, 0, 40, 40)
  return canvas.toDataURL('image/jpeg')
}

const messages = {
${Object.entries(buttons)
  .map(([name, message]) => `  ${JSON.stringify(name)}: async () => (${message}),`)
  .join('\n')}
}
for (const button of document.querySelectorAll('button')) {
  button.onclick = async () => {
    show('read', '')
    show('got', '')
    ReactNativeWebView.postMessage(JSON.stringify(await messages[button.textContent]()))
  }
}

show('language', new URLSearchParams(location.search).get('lang'))
document.body.dataset.host = location.hostname
const other = location.hostname === 'localhost' ? '127.0.0.1' : 'localhost'
document.getElementById('elsewhere').href = location.href.replace(location.hostname, other)`,
  })
}
