import type { User } from '../users.ts'
import { partnerCode, sealedCode, shopCode } from './codes.ts'

const noodles = { name: 'Shwe Noodle House', account: '9900020000000077', amount: '4500' }
const noodleCode = shopCode(noodles)

/** A shop of this bank. Its QR code has the phone number of its wallet. */
export const teaShop = { name: 'Golden Tea Shop', account: '9900010000000051', phone: '09250000005' }

/** QR codes of each kind that users may scan, by their description. */
export const sampleCodes = (users: readonly User[]): Readonly<Record<string, string>> => ({
  'Golden Tea Shop': shopCode(teaShop),
  'Shwe Noodle House': noodleCode,
  'Shwe Noodle House, also for cards': shopCode({ ...noodles, card: '4000120712345670' }),
  'City Bus': shopCode({ name: 'City Bus', account: '6204990000000033' }),
  "Golden Tea Shop, a partner's code": partnerCode(users.find(({ phone }) => phone === teaShop.phone)!),
  ...Object.fromEntries(
    users.filter(({ wallets }) => wallets.length > 0).map((user) => [`To pay ${user.name}`, sealedCode(user)]),
  ),
  'Bad: a false checksum': noodleCode.replace(/.$/, (last) => (last === '0' ? '1' : '0')),
  'Bad: a web address': 'https://bank.example/pay',
})
