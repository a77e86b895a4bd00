import { accepted } from '../answer.ts'
import { hundredths } from '../format.ts'
import { png } from '../qr/png.ts'
import { sealedCode, shopCode } from '../qr/codes.ts'
import { sampleCodes, teaShop } from '../qr/samples.ts'
import { unexpected } from '../refusal.ts'
import type { Rows, UserCall } from '../row.ts'

const picture = (code: string) => `
<figure>
  <img alt="" src="data:image/png;base64,${png(code).toString('base64')}">`

/** "" if the payer enters the amount. */
function amountIn({ data }: UserCall) {
  const { amount = '' } = data
  if (amount !== '' && !hundredths(amount)) throw unexpected('7002', 'amount', 'more than 0, or none', amount)
  return String(amount)
}

/** QR codes for payments to users and shops. */
export const codePaths: Rows = {
  /** A web page of QR codes, to scan them or to save them as pictures. */
  'GET /qr': {
    caller: 'anyone',
    answer: ({ bank }) => {
      const figures = Object.entries(sampleCodes(bank.users)).map(
        ([name, code]) => `${picture(code)}\n  <figcaption>${name}</figcaption>\n</figure>`,
      )
      return {
        headers: { 'content-type': 'text/html; charset=utf-8' },
        body: `<!doctype html>
<meta name="viewport" content="width=device-width">
<title>Codes to scan</title>
<style>
  body { display: flex; flex-wrap: wrap; gap: 2em; justify-content: center; font: 1em sans-serif }
  figure { margin: 0; width: 280px; text-align: center }
  img { width: 100% }
</style>
${figures.join('')}
`,
      }
    },
  },

  /** The user's own QR code, maybe with an amount. */
  'POST adapter/v1/staticqr': {
    caller: 'user',
    answer: (call) => {
      const { phone, name } = call.user
      const code = png(sealedCode(call.user, amountIn(call)))
      return accepted({ transactionId: phone, name, qrCodeImageBase64: code.toString('base64') })
    },
  },
  /** A shop's QR code for customers of every bank. */
  'POST adapter/v1/merchantqr': {
    caller: 'user',
    answer: (call) => {
      if (call.user.category !== 'MERCHANT_CATEGORY') throw unexpected('-120012', 'user', 'a shop', call.user.name)
      // The app draws a logo over the middle of this QR code.
      const code = png(shopCode({ ...teaShop, amount: amountIn(call) }), { level: 'Q' })
      return accepted({ qrCodeImageBase64: code.toString('base64') })
    },
  },
}
