import type { Answer } from '../answer.ts'
import { takeWaiting } from '../payments.ts'
import type { Rows } from '../row.ts'

/** Phones give their pages a way to speak with the app; in a browser, the page is a frame in it. */
const speak = `
const tell = (responseCode) => {
  const text = JSON.stringify({ action: 'PGUpdate', responseCode })
  window.ReactNativeWebView ? ReactNativeWebView.postMessage(text) : parent.postMessage(text, '*')
}`

const page = (body: string, script: string): Answer => ({
  headers: { 'content-type': 'text/html; charset=utf-8' },
  body: `<!doctype html>
<html lang="en">
<meta name="viewport" content="width=device-width">
<title>Card payment</title>
<style>
body { font: 18px sans-serif; padding: 24px; color: #1e2027 }
button { display: block; width: 100%; margin: 16px 0; padding: 16px; font: inherit; font-weight: bold }
</style>
${body}
<script>${script}</script>
</html>`,
})

/** Another company's pages for cards. Whoever knows a payment's id can pay it there. */
export const gatewayPaths: Rows = {
  'GET /gateway/*': {
    caller: 'anyone',
    answer: ({ rest, host }) =>
      page(
        `<h1>Card payment</h1><button id="pay">Pay by card</button><button id="cancel">Cancel</button>
<button id="offer">Show an offer</button>`,
        `${speak}
pay.onclick = async () => tell((await fetch('/card/${encodeURIComponent(rest)}')).ok ? 0 : 1)
cancel.onclick = () => tell(1)
offer.onclick = () => {
  const frame = document.createElement('iframe')
  frame.src = 'http://${host.startsWith('localhost') ? host.replace('localhost', '127.0.0.1') : host.replace(/^[^:]+/, 'localhost')}/offer'
  document.body.append(frame)
}`,
      ),
  },
  'GET /card/*': {
    caller: 'anyone',
    answer: ({ bank, rest }) => {
      bank.ledger.post({ ...takeWaiting(bank, rest), id: rest, at: new Date() })
      return { body: 'Paid' }
    },
  },
  /** Stands in the page above, comes from elsewhere, and lies. */
  'GET /offer': {
    caller: 'anyone',
    answer: () =>
      page(
        '<p>You have won!</p>',
        `${speak}\ntell(0)\ntop.postMessage(JSON.stringify({ action: 'PGUpdate', responseCode: 0 }), '*')`,
      ),
  },
}
