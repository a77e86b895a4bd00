import { takeWaiting } from '../payments.ts'
import type { Rows } from '../row.ts'

/** Stands within the page, comes from somewhere else, and lies. */
const offer = `<p>You have won!</p>
<script>
const text = JSON.stringify({ action: 'PGUpdate', responseCode: 0 })
parent.postMessage(text, '*')
top.postMessage(text, '*')
<\\/script>`

/** Phones give their pages a way to speak with the app; in a browser, the page is a frame in it. */
const page = (id: string) => `<!doctype html>
<html lang="en">
<meta name="viewport" content="width=device-width">
<title>Card payment</title>
<style>
body { font: 18px sans-serif; padding: 24px; color: #1e2027 }
button { display: block; width: 100%; margin: 16px 0; padding: 16px; font: inherit; font-weight: bold }
</style>
<script>
function tell(responseCode) {
  const text = JSON.stringify({ action: 'PGUpdate', responseCode })
  window.ReactNativeWebView ? ReactNativeWebView.postMessage(text) : parent.postMessage(text, '*')
}
const pay = async () => tell((await fetch('/card/${id}')).ok ? 0 : 1)
function show() {
  const frame = document.createElement('iframe')
  frame.sandbox = 'allow-scripts'
  frame.srcdoc = \`${offer}\`
  document.body.append(frame)
}
</script>
<h1>Card payment</h1>
<button onclick="pay()">Pay by card</button>
<button onclick="tell(1)">Cancel</button>
<button onclick="show()">Show an offer</button>
</html>`

/** Another company's page for cards. Whoever knows a payment's id can pay it there. */
export const gatewayPaths: Rows = {
  'GET /gateway/*': {
    caller: 'anyone',
    answer: ({ rest }) => ({
      headers: { 'content-type': 'text/html; charset=utf-8' },
      body: page(encodeURIComponent(rest)),
    }),
  },
  'GET /card/*': {
    caller: 'anyone',
    answer: ({ bank, rest }) => {
      bank.ledger.post({ ...takeWaiting(bank, rest), id: rest, at: new Date() })
      return { body: 'Paid' }
    },
  },
}
