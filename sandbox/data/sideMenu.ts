import { selfKyc } from './catalogue.ts'
import type { Kind } from './catalogue.ts'
import { texts } from './fields.ts'
import type { Names } from './fields.ts'
import { userParameterBinding } from './siteSettings.ts'

const entry = (names: Names, icon: string, screen_name: string) => ({
  name: texts(...names),
  title: texts(...names),
  icon,
  screen_name,
  enabled: true,
})

/** A tab with entries, in their order. */
const tab = (names: Names, entries: object[]) => ({
  name: texts(...names),
  tab_type: 'menu',
  enabled: true,
  content: entries.map((one, index) => ({ ...one, display_order: index + 1 })),
})

/** The customers' app has its own icons. Most names of icons differ only in their ending. */
const iconsFor = (kind: Kind) => {
  const isCustomer = kind === 'customer'
  return {
    icon: (customer: string, partner: string) => (isCustomer ? customer : partner),
    named: (name: string) => `${name}_${isCustomer ? 'ca' : 'pa'}`,
  }
}

/** Payments and records. The most used entries come first. */
function money(kind: Kind) {
  const { icon, named } = iconsFor(kind)
  const forCustomers = [
    entry(['My tickets', 'ကျွန်ုပ်၏ လက်မှတ်များ'], 'ic_coupon_ca', 'ServiceScreenV2?page_id=FLW02'),
    entry(['Last payment', 'နောက်ဆုံးပေးငွေ'], 'ic_recent-history_ca', 'FormScreenNew?page_id=LASTP'),
    entry(['Pay a bill', 'ဘေလ် ပေးဆောင်ရန်'], 'ic_bill_ca', 'PreCheckFormScreen?page_id=BILLQ'),
    entry(['Gift vouchers', 'လက်ဆောင် ဘောက်ချာများ'], 'ic_giftcards_ca', 'ServiceListScreenV2'),
    entry(['All services', 'ဝန်ဆောင်မှု အားလုံး'], 'ic_services_more_ca', 'AllServicesScreen'),
    {
      ...entry(['Update KYC', 'KYC အပ်ဒိတ်'], 'moon-update-kyc', selfKyc),
      // Only the KYC card shows it.
      enabled: false,
      externalId: 'HKYC',
    },
  ]
  const customers = [
    entry(['My customers', 'ကျွန်ုပ်၏ ဖောက်သည်များ'], 'ic_account_pa', 'ManageUserScreen?page_id=USERS'),
    entry(['Update KYC', 'KYC အပ်ဒိတ်'], 'moon-update-cust-kyc', 'CustomerUpdateKYCScreen?page_id=KYCUP'),
  ]
  const customersBill = entry(
    ["Pay a customer's bill", 'ဖောက်သည်၏ ဘေလ် ပေးဆောင်ရန်'],
    'ic_bill_pa',
    'PreCheckFormScreen?page_id=BILLC',
  )
  const shopPayments = entry(['Shop payments', 'ဆိုင် ငွေပေးချေမှု'], 'ic_merchant_pa', 'PassbookScreen?page_id=SHOPP')
  const ownMoney = [
    entry(['Receive money', 'ငွေလက်ခံရန်'], icon('ic_qr_ca', 'ic_qr1_pa'), 'MyQRCodeScreen'),
    entry(['Passbook', 'စာရင်းစာအုပ်'], 'IC_USER_PASSBOOK', 'PassbookScreen?page_id=XLMQN'),
    entry(
      ['Requests for money', 'ငွေတောင်းခံမှုများ'],
      icon('ic_requests', 'ic_requestcash_pa'),
      'PassbookScreen?page_id=QXEQD',
    ),
    entry(['Spendings', 'အသုံးစရိတ်'], icon('ic_pie-chart-outline_ca', 'ic_financialdashboard1_pa'), 'SpendingScreen'),
    entry(['Favourites', 'အနှစ်သက်ဆုံးများ'], named('ic_favourite'), 'FavouriteTransactionScreen'),
    entry(['Remove saved payments', 'သိမ်းထားသည်များ ဖယ်ရှားရန်'], named('ic_favourite'), 'PassbookScreen?page_id=8ADSB'),
    entry(
      ['Scheduled payments', 'စီစဉ်ထားသော ငွေပေးချေမှုများ'],
      named('ic_calender'),
      'ScheduleTransactionScreen?page_id=VQZV1',
    ),
    entry(['Reminders', 'သတိပေးချက်များ'], icon('ic_recent-history_ca', 'ic_recent_pa'), 'PassbookScreen?page_id=VQZV2'),
  ]
  const accounts = [
    entry(['Bank accounts', 'ဘဏ်စာရင်းများ'], 'ic_bank_passbook', 'BankAccountListScreen?page_id=8A6IT'),
    entry(['Meters', 'မီတာများ'], named('ic_electricity'), 'BankAccountListScreen?page_id=NK8O&type=meter_beneficiary'),
    entry(['My card', 'ကျွန်ုပ်၏ ကတ်'], named('ic_creditcard'), 'TavcardDashboardScreen'),
    entry(
      ['Card payments', 'ကတ်ဖြင့် ပေးချေမှုများ'],
      named('ic_creditcard'),
      'PassbookScreen?page_id=BBR02&componentType=6',
    ),
    entry(
      ['Card statement', 'ကတ် စာရင်းရှင်းတမ်း'],
      'moon-statement-inquiry',
      'PassbookScreen?page_id=X76U2&componentType=10',
    ),
    entry(['Red Packet', 'အံပေါင်း'], icon('ic_pinkpacket_ca', 'ic_giftcards_pa'), 'RedPacketScreen'),
  ]
  const agents = entry(
    ['Agents near by', 'အနီးရှိ ကိုယ်စားလှယ်များ'],
    'ic_cashin_pa',
    'ManageUserScreen?page_id=379M8&componentType=NEARBYAGENT',
  )
  const nearMe = entry(
    ['Near me', 'အနီးအနားတွင်'],
    icon('ic_nearme2_ca', 'ic_nearby1_pa'),
    'NearbyBusinnessMapScreen?page_id=NEARB',
  )
  return {
    customer: [...ownMoney, ...forCustomers, ...accounts, nearMe],
    agent: [...customers, customersBill, ...ownMoney, ...accounts, agents, nearMe],
    shop: [shopPayments, ...ownMoney, ...accounts, agents, nearMe],
    // They have no wallet, and pay nothing.
    staff: [...customers, agents, nearMe],
  }[kind]
}

/** How the user logs in and pays, and how the app looks. */
function settings(kind: Kind) {
  const { icon, named } = iconsFor(kind)
  const secrets = [
    entry(['Reset PIN', 'PIN အသစ် သတ်မှတ်ရန်'], named('ic_cashback'), 'ResetMPINScreen'),
    entry(['Forgot PIN?', 'PIN မေ့လား'], named('ic_tutorial'), 'ForgotPINScreen'),
    entry(['Change transaction PIN', 'ငွေလွှဲ PIN ပြောင်းရန်'], 'moon-mobile-postpaid', 'ChangeTransactionPINScreen'),
    entry(['Reset transaction PIN', 'ငွေလွှဲ PIN အသစ် သတ်မှတ်ရန်'], 'moon-payment-refund', 'ResetTransactionPinScreen'),
    entry(['Security questions', 'လုံခြုံရေး မေးခွန်းများ'], named('ic_faqs'), 'ResetSecurityQuestionScreen'),
    entry(['Activate device', 'ဖုန်းကို အတည်ပြုရန်'], named('ic_deregister'), 'DeviceActivateScreen'),
  ]
  // Opens no screen: the app looks for a newer version of itself.
  const update = entry(['Check for updates', 'ဗားရှင်းအသစ် စစ်ဆေးရန်'], 'ic_download_ca', 'UpdateApp')
  return [
    entry(['Change Language', 'ဘာသာစကား ပြောင်းရန်'], icon('ic_language', 'ic_language_partner'), 'LanguageScreen'),
    entry(['Change App Theme', 'အသွင်အပြင် ပြောင်းရန်'], named('ic_setting'), 'CustomThemeScreen'),
    entry(['Permissions', 'ခွင့်ပြုချက်များ'], named('ic_insurance'), 'PermissionManagerScreen'),
    entry(
      ['Change password', 'စကားဝှက် ပြောင်းရန်'],
      icon('ic_changepin', 'ic_change_pin_partner'),
      'ChangeLoginPasswordScreen',
    ),
    entry(['Change PIN', 'PIN ပြောင်းရန်'], 'moon-green-pin-request', 'ChangePINScreen'),
    ...(kind === 'staff' ? [] : secrets),
    ...(kind === 'customer' ? [update] : []),
  ]
}

/** The bank's explanations, and web pages of other companies. `bank` is the bank's address. */
function help(kind: Kind, bank: string) {
  const { icon, named } = iconsFor(kind)
  const key = icon('ic_changepin', 'ic_change_pin_partner')
  return [
    entry(['Contact Us', 'ဆက်သွယ်ရန်'], icon('ic_contact_us_customer', 'ic_contact_us_partner'), 'SupportScreen'),
    entry(['FAQs', 'မေးလေ့ရှိသော မေးခွန်းများ'], icon('ic_faqs_customer', 'ic_faqs_partner'), 'FAQsScreen'),
    entry(['Help pages', 'အကူအညီ စာမျက်နှာများ'], named('ic_help'), `WebviewScreen?page_id=${bank}/help`),
    entry(['Help desk', 'အကူအညီ ဌာန'], named('ic_chat'), `HelpDeskScreen?page_id=${bank}/chat`),
    entry(['Password Policy', 'စကားဝှက် မူဝါဒ'], key, 'PasswordPolicyScreen'),
    entry(['Transaction PIN Policy', 'ငွေလွှဲ PIN မူဝါဒ'], key, 'TransactionPINPolicyScreen'),
    entry(['Privacy Policy', 'ကိုယ်ရေးအချက်အလက် မူဝါဒ'], named('ic_insurance'), 'PrivacyPolicyScreen'),
    entry(
      ['Terms and Conditions', 'စည်းကမ်းချက်များ'],
      icon('ic_termscondistions', 'ic_termscondistions_partner'),
      'TermsAndConditionScreen',
    ),
    entry(['Introduction', 'မိတ်ဆက်'], named('ic_gallery'), 'AppIntroScreen'),
    entry(['Walkthrough', 'လမ်းညွှန်'], named('ic_tutorial'), 'IntroductionScreen'),
    entry(['Welcome banners', 'ကြိုဆိုစာမျက်နှာများ'], named('ic_gallery'), 'IntroBannerScreen'),
  ]
}

/** For people who build the app, its icons or a mini app, and for those who want to see all of it. */
function tools(kind: Kind) {
  const { named } = iconsFor(kind)
  return [
    entry(['All screens', 'မျက်နှာပြင် အားလုံး'], named('ic_services_more'), 'KitScreen?page_id=screens'),
    entry(['Icons', 'အိုင်ကွန်များ'], named('ic_gallery'), 'SVGViewer'),
    entry(['Kit', 'ကိရိယာစုံ'], named('ic_setting'), 'KitScreen'),
    entry(['Coupon shop', 'ကူပွန်ဆိုင်'], named('ic_coupon'), 'TermsAndConditionScreen?page_id=APP01'),
    entry(
      ['Coupon shop, full screen', 'ကူပွန်ဆိုင်၊ မျက်နှာပြင် အပြည့်'],
      named('ic_coupon'),
      'TermsAndConditionScreen?page_id=APP02',
    ),
  ]
}

const wallets = {
  component_type: 'wallets',
  apiUrlNew: 'adapter/v1/getBalance',
  balanceParam: 'unusedValueMajor',
  currencySymbol: 'Ks',
  showTotal: { enabled: true, label: 'wallet.total' },
}

const badges = {
  enabled: true,
  responseParam: 'data.UserAccount[0].KycLevel',
  mapping: [
    { value: 'HKYC', label: texts('Verified', 'အတည်ပြုပြီး'), icon: 'badge-verified' },
    { value: 'LKYC', label: texts('Basic', 'အခြေခံ'), icon: 'badge-pending', screen_name: selfKyc },
  ],
}

/** The menu beside the home screen. */
export const sideMenu = (kind: Kind, bank: string) => ({
  header_field_configuration: {
    userParameterBinding,
    showBadges: badges,
    isShowQrCode: kind !== 'staff',
    avatarWithName: {
      enabled: true,
      isShowMobile: true,
      isShowBalance: kind !== 'staff',
      displayAsMask: { enabled: true, lastCharacters: 4 },
    },
  },
  body_field_configuration: {
    component_type: 'tabmenu',
    options: {
      tabs: [
        tab(['Menu', 'မီနူး'], money(kind)),
        {
          name: texts('Wallets', 'ငွေအိတ်'),
          tab_type: 'walletList',
          enabled: kind !== 'staff',
          content: wallets,
        },
        tab(['Settings', 'ဆက်တင်'], settings(kind)),
        tab(['Help', 'အကူအညီ'], help(kind, bank)),
        tab(['Tools', 'စမ်းရန်'], tools(kind)),
      ].map((one, index) => ({ ...one, display_order: index + 1 })),
    },
  },
  footer_field_configuration: { version: { enabled: true }, logout: { enabled: true } },
})
