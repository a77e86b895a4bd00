import { takeWaiting } from '../payments.ts'
import type { Rows } from '../row.ts'
import { webPage } from '../web/webPage.ts'

/** Stands within the page, comes from somewhere else, and lies. */
const offer = `<p>You have won!</p>
<script>
const text = JSON.stringify({ action: 'PGUpdate', responseCode: 0 })
parent.postMessage(text, '*')
top.postMessage(text, '*')
<\\/script>`

const english = {
  title: 'Card payment',
  pay: 'Pay by card',
  cancel: 'Cancel',
  offer: 'Show an offer',
  lost: 'No answer. Check your connection and try again: you pay only once.',
}
const burmese = {
  title: 'ကတ်ဖြင့် ပေးချေမှု',
  pay: 'ကတ်ဖြင့် ပေးချေမည်',
  cancel: 'မလုပ်တော့ပါ',
  offer: 'ကမ်းလှမ်းချက် ပြပါ',
  lost: 'အဖြေ မရသေးပါ။ အင်တာနက်ကို စစ်ဆေးပြီး ထပ်စမ်းကြည့်ပါ။ တစ်ကြိမ်သာ ပေးချေရပါမည်။',
}

/** Phones give their pages a way to speak with the app; in a browser, the page is a frame in it. */
function page(id: string, language: string) {
  const { title, pay, cancel, offer: show, lost } = language === 'mm' ? burmese : english
  return webPage({
    language,
    title,
    body: `<p role="status"></p>
<button onclick="pay()">${pay}</button>
<button id="cancel" onclick="tell(1)">${cancel}</button>
<button onclick="show()">${show}</button>`,
    script: `
function tell(responseCode) {
  const text = JSON.stringify({ action: 'PGUpdate', responseCode })
  window.ReactNativeWebView ? ReactNativeWebView.postMessage(text) : parent.postMessage(text, '*')
}
async function pay() {
  const status = document.querySelector('[role=status]')
  status.textContent = ''
  try {
    tell((await fetch('/card/${id}')).ok ? 0 : 1)
  } catch {
    status.textContent = '${lost}'
    // It may be paid.
    document.getElementById('cancel')?.remove()
  }
}
function show() {
  const frame = document.createElement('iframe')
  frame.sandbox = 'allow-scripts'
  frame.srcdoc = \`${offer}\`
  document.body.append(frame)
}`,
  })
}

/** Another company's page for cards. Whoever knows a payment's id can pay it there. */
export const gatewayPaths: Rows = {
  'GET /gateway/*': {
    caller: 'anyone',
    answer: ({ rest, query }) => ({
      headers: { 'content-type': 'text/html; charset=utf-8' },
      body: page(encodeURIComponent(rest), query.get('lang') ?? 'en'),
    }),
  },
  'GET /card/*': {
    caller: 'anyone',
    answer: ({ bank, rest }) => {
      // Whoever got no answer presses again.
      const isPaid = bank.ledger.postings.some(({ id }) => id === rest)
      if (!isPaid) bank.ledger.post({ ...takeWaiting(bank, rest), id: rest, at: new Date() })
      return { body: 'Paid' }
    },
  },
}
