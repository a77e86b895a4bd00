import type { Switches } from '../switches.ts'
import { texts } from './fields.ts'
import type { Names } from './fields.ts'

/** The users that a home screen is for. */
export type Kind = 'customer' | 'agent' | 'shop' | 'staff'

const kinds: Record<string, Kind> = { QBHWK: 'customer', '2SGJV': 'shop', DXJZS: 'staff' }

/** `userType` is the bank's code. All types that aren't listed are agents. */
export const kindOf = (userType: string | null): Kind => kinds[userType ?? ''] ?? 'agent'

/** `externalId` is the service's name in the history. Its title may be a key of the text table. */
export const entry = (externalId: string, names: Names | string, icon: string, screen_name: string) => ({
  externalId,
  title: typeof names === 'string' ? names : texts(...names),
  icon,
  screen_name,
  enabled: true,
})
type Service = ReturnType<typeof entry> & Record<string, unknown>

export const category = (title: Names, columns: number, enabled: boolean, services: Service[]) => ({
  title: texts(...title),
  enabled,
  columns,
  dataList: services.map((service, index) => ({ ...service, sort_order: index + 1 })),
})

/** The text about a service in the tour for new users, if it is switched on. */
const explained = (enabled: boolean, message: Names) => ({
  displayWalkthrough: { enabled, message: texts(...message) },
})

/** For users with an active account, but without full KYC. */
export const selfKyc = 'ProfileDetailScreen?selfKYC=1&allowFor=OPEN'

/** Where users request full KYC. It has no tile. */
const upgrade = {
  ...entry('HKYC', ['Update KYC', 'KYC အပ်ဒိတ်'], 'moon-update-kyc', selfKyc),
  enabled: false,
}

/** The side menu opens it. The history takes its name from here. */
const redPacket = (icon: string) => ({
  ...entry('RED_PACKET', 'common.redPacketTitle', icon, 'RedPacketScreen'),
  enabled: false,
})

/** The history takes their names from here. They have no tiles. */
const withoutTile = (family: 'ca' | 'pa') =>
  [
    entry('CARD_PAYMENT', ['Card payment', 'ကတ်ဖြင့် ပေးချေမှု'], `ic_creditcard_${family}`, ''),
    entry('QR_PAYMENT', ['QR payment', 'QR ဖြင့် ပေးချေမှု'], `ic_merchant_${family}`, ''),
    entry('REFUND', ['Refund', 'ပြန်အမ်းငွေ'], `ic_refund_${family}`, ''),
    entry('TV_SUBSCRIPTION', ['Television', 'တီဗွီ'], `ic_gallery_${family}`, ''),
    entry('PAYMENT_REQUEST', ['Payment request', 'ငွေတောင်းခံလွှာ'], `ic_bill_${family}`, ''),
  ].map((service) => ({ ...service, enabled: false }))

const onlyVerified = {
  allowedUserKey: 'getUserAccountData.data.UserAccount[0].KycLevel',
  allowedUserValue: 'HKYC',
}

const forCustomers = ({ walkthrough, moreServices }: Switches, address: string) => [
  category(['Pay and send', 'ငွေပေးချေမှု'], 4, true, [
    {
      ...entry('P2P_TRANSFER', ['Send money', 'ငွေလွှဲ'], 'ic_transfer', 'FormScreenNew?page_id=OUOBX'),
      ...explained(walkthrough, ['Send money to any phone number.', 'မည်သည့်ဖုန်းနံပါတ်သို့မဆို ငွေလွှဲပါ။']),
    },
    entry('CASH_OUT', ['Cash out', 'ငွေထုတ်'], 'ic_cashout_ca', 'FormScreenNew?page_id=J9Y6D'),
    // Customers with a basic account see it, too, and read that the bank still checks their data.
    {
      ...entry('CARD_LOAD', ['Load from card', 'ကတ်မှ ငွေဖြည့်'], 'ic_creditcard_ca', 'FormScreenNew?page_id=CARDL'),
      userKycLevel: 'HKYC',
    },
    entry('QR_CODE', 'dashboard.myQrCode', 'ic_qr_ca', 'FormScreenNew?page_id=49141'),
    {
      ...entry('TOP_UP', ['Top-up', 'ဖုန်းဘေလ်'], 'ic_topup_ca', 'FormScreenNew?page_id=TOPUP'),
      ...explained(walkthrough, ['Buy air time for any phone.', 'မည်သည့်ဖုန်းအတွက်မဆို ဖုန်းဘေလ် ဝယ်ပါ။']),
    },
    entry('BILL_PAYMENT', ['Pay bill', 'ဘေလ်ဆောင်'], 'ic_bill_ca', 'FormScreenNew?page_id=BILLS'),
    entry('BUS_TICKET', ['Bus tickets', 'ကားလက်မှတ်'], 'ic_travelsntours_ca', 'ServiceScreenV2?page_id=FLW01'),
    {
      ...entry('EVOUCHER_SALES', ['Voucher', 'ဘောက်ချာ'], 'ic_giftcards_ca', 'FormScreenNew?page_id=VOUCH'),
      ...explained(walkthrough, ['Buy a voucher, and pay with it in a shop.', 'ဘောက်ချာ ဝယ်ပြီး ဆိုင်တွင် အသုံးပြုပါ။']),
    },
    redPacket('ic_pinkpacket_ca'),
    ...withoutTile('ca'),
  ]),
  category(['At an agent', 'ကိုယ်စားလှယ်ထံတွင်'], 2, moreServices, [
    entry('CASH_IN', ['Cash in', 'ငွေသွင်း'], 'ic_cashin2_ca', 'NearbyBusinnessMapScreen?page_id=NEARB'),
    { ...entry('LOAN', ['Loan', 'ချေးငွေ'], 'ic_loan_ca', 'ServiceScreenV2?page_id=LOAN'), ...onlyVerified },
    upgrade,
  ]),
  // With icons from every possible source.
  category(['For the season', 'ရာသီအလိုက်'], 3, moreServices, [
    // Has no screen, so the app shows a message.
    entry('DATA', ['Data', 'ဒေတာ'], 'moon-Mobile-Top-Up', ''),
    entry('BILLS', ['Bills', 'ဘေလ်များ'], 'MOON-BILL-PAYMENT', 'FormScreenNew?page_id=BILLS'),
    entry('TAXI', ['Taxi', 'တက္ကစီ'], 'ic_Grab', 'FormScreenNew?page_id=OUOBX'),
    entry('RENT', ['Rent', 'အိမ်လခ'], 'IC_HOME', 'FormScreenNew?page_id=OUOBX'),
    {
      ...entry('NEW_YEAR', ['New Year', 'နှစ်သစ်ကူး'], `${address}/pictures/New_Year.png`, 'FormScreenNew?page_id=OUOBX'),
      servicePromotionTag: { promotionTagText: texts('New', 'အသစ်') },
    },
    entry('GIFTS', ['Gifts', 'လက်ဆောင်များ'], 'ic_no_such_icon', 'FormScreenNew?page_id=VOUCH'),
  ]),
]

const forAgents = () => [
  category(['Serve a customer', 'ဖောက်သည်ဝန်ဆောင်မှု'], 2, true, [
    entry('CASH_IN', ['Cash in', 'ငွေသွင်း'], 'ic_cashin_pa', 'ServiceScreenV2?page_id=FLW05'),
    entry('CASH_OUT', ['Cash out', 'ငွေထုတ်'], 'ic_cashout_pa', 'FormScreenNew?page_id=CSHOC'),
    entry(
      'ONBOARD',
      ['Register customer', 'ဖောက်သည် စာရင်းသွင်း'],
      'moon-customer-onboarding',
      'SignUpScreenV2?page_id=LJ8C3&client_credentials=false',
    ),
    entry('TOP_UP', ['Sell top-up', 'ဖုန်းဘေလ် ရောင်း'], 'ic_topup_pa', 'FormScreenNew?page_id=TOPUP'),
    entry('BILL_PAYMENT', ['Pay bill', 'ဘေလ်ဆောင်'], 'ic_bill_pa', 'FormScreenNew?page_id=BILLS'),
    entry('EVOUCHER_SALES', ['Sell voucher', 'ဘောက်ချာ ရောင်း'], 'ic_coupon_pa', 'FormScreenNew?page_id=VOUCH'),
    redPacket('ic_giftcards_pa'),
    { ...entry('P2P_TRANSFER', ['Money transfer', 'ငွေလွှဲ'], 'ic_transfer_pa', ''), enabled: false },
    ...withoutTile('pa'),
  ]),
]

const forShops = () => [
  category(['In the shop', 'ဆိုင်တွင်'], 2, true, [
    entry('', ['Show my code', 'ကျွန်ုပ်၏ ကုဒ် ပြရန်'], 'ic_qr1_pa', 'FormScreenNewMMQR?page_id=MMQRS'),
    entry('', ['Ask for an amount', 'ငွေပမာဏ တောင်းရန်'], 'ic_requestcash_pa', 'FormScreenNewMMQR?page_id=AH7G0'),
    entry('', ['Shop payments', 'ဆိုင် ငွေပေးချေမှု'], 'ic_merchant_pa', 'PassbookScreen?page_id=SHOPP'),
  ]),
  category(['Pay and send', 'ငွေပေးချေမှု'], 4, true, [
    entry('P2P_TRANSFER', ['Send money', 'ငွေလွှဲ'], 'ic_transfer_pa', 'FormScreenNew?page_id=OUOBX'),
    entry('TOP_UP', ['Top-up', 'ဖုန်းဘေလ်'], 'ic_topup_pa', 'FormScreenNew?page_id=TOPUP'),
    entry('BILL_PAYMENT', ['Pay bill', 'ဘေလ်ဆောင်'], 'ic_bill_pa', 'FormScreenNew?page_id=BILLS'),
    { ...entry('CASH_IN', ['Cash in', 'ငွေသွင်း'], 'ic_cashin_pa', ''), enabled: false },
    { ...entry('CASH_OUT', ['Cash out', 'ငွေထုတ်'], 'ic_cashout_pa', ''), enabled: false },
    redPacket('ic_giftcards_pa'),
    ...withoutTile('pa'),
  ]),
]

const forStaff = () => [
  category(['Customers', 'ဖောက်သည်များ'], 4, true, [
    entry('ONBOARD', ['Register', 'စာရင်းသွင်း'], 'moon-customer-onboarding', 'UserOnBoardScreen?page_id=ONBNR'),
    entry('FIND', ['Find', 'ရှာဖွေ'], 'ic_account_pa', 'ManageUserScreen?page_id=USERS'),
    entry('UPDATE_KYC', ['Update KYC', 'KYC အပ်ဒိတ်'], 'moon-update-cust-kyc', 'CustomerUpdateKYCScreen?page_id=KYCUP'),
  ]),
  category(['Requests', 'တောင်းဆိုချက်များ'], 4, true, [
    entry('PENDING', ['Waiting', 'စောင့်ဆိုင်းဆဲ'], 'ic_pendingicon_pa', 'PassbookScreen?page_id=ROCU4'),
    entry('APPROVED', ['Approved', 'အတည်ပြုပြီး'], 'ic_paid_pa', 'PassbookScreen?page_id=FR5O5'),
  ]),
  category(['Help', 'အကူအညီ'], 4, true, [
    entry('TUTORIAL', ['Tutorial', 'သင်ခန်းစာ'], 'ic_tutorial_pa', 'IntroductionScreen'),
    entry('FAQS', ['FAQs', 'မေးလေ့ရှိသည်များ'], 'ic_faqs_pa', 'FAQsScreen'),
  ]),
]

/** The services of a home screen. `address` is that of the bank. */
export const serviceCategory = (kind: Kind, switches: Switches, address: string) =>
  ({ customer: forCustomers, agent: forAgents, shop: forShops, staff: forStaff })[kind](switches, address)

/** At the bottom of the home screen. */
export const bottomMenu = (kind: Kind) =>
  [
    { ...entry('', ['Home', 'ပင်မ'], 'IC_HOME', 'DashboardScreen'), default: true },
    kind === 'staff'
      ? { ...entry('', ['Customers', 'ဖောက်သည်'], 'moon-Profile', 'ManageUserScreen'), page_id: 'USERS' }
      : { ...entry('', ['Passbook', 'စာရင်း'], 'IC_USER_PASSBOOK', 'PassbookScreen'), page_id: 'XLMQN' },
    kind === 'staff'
      ? entry('', ['Search', 'ရှာဖွေ'], 'SEARCH_ICON', 'SearchScreen')
      : { ...entry('', ['Scan', 'စကင်'], 'IC_ScanPay', 'FormScreenNew'), page_id: 'CNEGR', isLargeIcon: true },
    { ...entry('', ['Alerts', 'အသိပေး'], 'IC_NOTIFICATION_W', 'PassbookScreen'), page_id: 'MEN27' },
    entry('', ['Menu', 'မီနူး'], 'IC_DRAWER', 'DrowerScreen'),
  ].map((item, index) => ({ ...item, sort_order: index + 1 }))
