import type { User } from '../users.ts'
import { lookUp } from '../records.ts'
import { texts, wordsIn } from './fields.ts'
import type { Names, Texts } from './fields.ts'

/** Customers and the bank's partners have the same icons in different colours. */
export type Colours = 'customer' | 'partner'

export const coloursFor = ({ category }: User): Colours => (category === 'CUSTOMER_CATEGORY' ? 'customer' : 'partner')

const both = (icon: string) => ({ customer: `${icon}_ca`, partner: `${icon}_pa` })

type Service = Readonly<{ name: Texts; icons: Readonly<Record<Colours, string>> }>
const service = (names: Names, icons: Service['icons']): Service => ({ name: texts(...names), icons })

/** The services in the history. Each has the icon of its tile. */
export const services: Readonly<Record<string, Service>> = {
  P2P_TRANSFER: service(['Send money', 'ငွေလွှဲ'], { customer: 'ic_transfer', partner: 'ic_transfer_pa' }),
  CASH_IN: service(['Cash in', 'ငွေသွင်း'], { customer: 'ic_cashin2_ca', partner: 'ic_cashin_pa' }),
  CASH_OUT: service(['Cash out', 'ငွေထုတ်'], both('ic_cashout')),
  BILL_PAYMENT: service(['Pay bill', 'ဘေလ်ဆောင်'], both('ic_bill')),
  TOP_UP: service(['Top-up', 'ဖုန်းဘေလ်'], both('ic_topup')),
  EVOUCHER_SALES: service(['Voucher', 'ဘောက်ချာ'], both('ic_giftcards')),
  TV_SUBSCRIPTION: service(['Television', 'တီဗွီ'], both('ic_gallery')),
  CARD_PAYMENT: service(['Card payment', 'ကတ်ဖြင့် ပေးချေမှု'], both('ic_creditcard')),
  POINTS: service(['Points', 'အမှတ်များ'], both('ic_rewards')),
  QR_PAYMENT: service(['QR payment', 'QR ဖြင့် ပေးချေမှု'], both('ic_merchant')),
  REFUND: service(['Refund', 'ပြန်အမ်းငွေ'], both('ic_refund')),
  RED_PACKET: service(['Red Packet', 'အံပေါင်း'], { customer: 'ic_pinkpacket_ca', partner: 'ic_giftcards_pa' }),
  BUS_TICKET: service(['Bus tickets', 'ကားလက်မှတ်'], both('ic_travelsntours')),
  CARD_LOAD: service(['Load from card', 'ကတ်မှ ငွေဖြည့်'], both('ic_creditcard')),
  PAYMENT_REQUEST: service(['Payment request', 'ငွေတောင်းခံလွှာ'], both('ic_bill')),
}

/** The service's name for users. */
export function serviceName(id: string, language: string) {
  const service = lookUp(services, id)
  return service ? wordsIn(language, service.name) : id
}
