import { takeWaiting } from '../payments.ts'
import type { Rows } from '../row.ts'
import { webPage } from '../web/webPage.ts'

/** A frame from another site in this page. It falsely claims that the payment was successful. */
const offer = `<p>You have won!</p>
<script>
const text = JSON.stringify({ action: 'PGUpdate', responseCode: 0 })
parent.postMessage(text, '*')
top.postMessage(text, '*')
<\\/script>`

const english = {
  language: 'en',
  title: 'Card payment',
  pay: 'Pay by card',
  cancel: 'Cancel',
  offer: 'Show an offer',
  lost: 'No answer. Check your connection and try again: you pay only once.',
}
const burmese = {
  language: 'mm',
  title: 'ကတ်ဖြင့် ပေးချေမှု',
  pay: 'ကတ်ဖြင့် ပေးချေမည်',
  cancel: 'မလုပ်တော့ပါ',
  offer: 'ကမ်းလှမ်းချက် ပြပါ',
  lost: 'အဖြေ မရသေးပါ။ အင်တာနက်ကို စစ်ဆေးပြီး ထပ်စမ်းကြည့်ပါ။ တစ်ကြိမ်သာ ပေးချေရပါမည်။',
}

/** On phones, the web view passes the result to the app. In a browser, this page is a frame in the app's page. */
function page(id: string, wanted: string) {
  const { language, title, pay, cancel, offer: show, lost } = wanted === 'mm' ? burmese : english
  return webPage({
    language,
    title,
    body: `<p role="status"></p>
<button onclick="pay()">${pay}</button>
<button id="cancel" onclick="sendResult(1)">${cancel}</button>
<button onclick="show()">${show}</button>`,
    script: `
function sendResult(responseCode) {
  const text = JSON.stringify({ action: 'PGUpdate', responseCode })
  window.ReactNativeWebView ? ReactNativeWebView.postMessage(text) : parent.postMessage(text, '*')
}
async function pay() {
  const status = document.querySelector('[role=status]')
  status.textContent = ''
  try {
    sendResult((await fetch('/card/${id}')).ok ? 0 : 1)
  } catch {
    status.textContent = '${lost}'
    // The payment may have been made, so the user can't cancel it any more.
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

/** Another company's page for card payments. It needs only the payment's id, and no login. */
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
      // If the answer was lost, the user presses again.
      const isPaid = bank.ledger.postings.some(({ id }) => id === rest)
      if (!isPaid) bank.ledger.post({ ...takeWaiting(bank, rest), id: rest, at: new Date() })
      return { body: 'Paid' }
    },
  },
}
