import { selfKyc, texts } from './catalogue.ts'
import type { Kind } from './catalogue.ts'
import { userParameterBinding } from './siteSettings.ts'

type Names = Parameters<typeof texts>[0]

const entry = (names: Names, icon: string, screen_name: string) => ({
  name: texts(names),
  title: texts(names),
  icon,
  screen_name,
  enabled: true,
})

/** What people prove themselves with. */
const credentials: [Names, string][] = [
  [['Change password', 'စကားဝှက် ပြောင်းရန်'], 'ChangeLoginPasswordScreen'],
  [['Change PIN', 'PIN ပြောင်းရန်'], 'ChangePINScreen'],
  [['Reset PIN', 'PIN အသစ် သတ်မှတ်ရန်'], 'ResetMPINScreen'],
  [['Change transaction PIN', 'ငွေလွှဲ PIN ပြောင်းရန်'], 'ChangeTransactionPINScreen'],
  [['Reset transaction PIN', 'ငွေလွှဲ PIN အသစ် သတ်မှတ်ရန်'], 'ResetTransactionPinScreen'],
  [['Security questions', 'လုံခြုံရေး မေးခွန်းများ'], 'ResetSecurityQuestionScreen'],
  [['Activate device', 'ဖုန်းကို အတည်ပြုရန်'], 'DeviceActivateScreen'],
]

const inOrder = (entries: object[]) => entries.map((one, index) => ({ ...one, display_order: index + 1 }))

const entries = (isCustomer: boolean) => {
  const icon = (customer: string, partner: string) => (isCustomer ? customer : partner)
  return inOrder([
    entry(['Passbook', 'စာရင်းစာအုပ်'], 'IC_USER_PASSBOOK', 'PassbookScreen?page_id=XLMQN'),
    entry(['Favourites', 'အနှစ်သက်ဆုံးများ'], icon('ic_favourite_ca', 'ic_favourite_pa'), 'FavouriteTransactionScreen'),
    entry(
      ['Remove saved payments', 'သိမ်းထားသည်များ ဖယ်ရှားရန်'],
      icon('ic_favourite_ca', 'ic_favourite_pa'),
      'PassbookScreen?page_id=8ADSB',
    ),
    entry(
      ['Card payments', 'ကတ်ဖြင့် ပေးချေမှုများ'],
      icon('ic_creditcard_ca', 'ic_creditcard_pa'),
      'PassbookScreen?page_id=BBR02&componentType=6',
    ),
    ...(isCustomer
      ? []
      : [entry(['Shop payments', 'ဆိုင် ငွေပေးချေမှုများ'], 'ic_merchant_pa', 'PassbookScreen?page_id=SHOPP')]),
    entry(
      ['Card statement', 'ကတ် စာရင်းရှင်းတမ်း'],
      'moon-statement-inquiry',
      'PassbookScreen?page_id=X76U2&componentType=10',
    ),
    entry(['Near me', 'အနီးအနားတွင်'], icon('ic_nearme2_ca', 'ic_nearby1_pa'), 'NearbyBusinnessMapScreen?page_id=NEARB'),
    entry(['Spendings', 'အသုံးစရိတ်'], icon('ic_recent-history_ca', 'ic_recent_pa'), 'SpendingScreen'),
    entry(
      ['Scheduled payments', 'စီစဉ်ထားသော ငွေပေးချေမှုများ'],
      icon('ic_recent-history_ca', 'ic_recent_pa'),
      'ScheduleTransactionScreen?page_id=VQZV1',
    ),
    entry(['My card', 'ကျွန်ုပ်၏ ကတ်'], icon('ic_creditcard_ca', 'ic_creditcard_pa'), 'TavcardDashboardScreen'),
    entry(['Red Packet', 'အံပေါင်း'], icon('ic_pinkpacket_ca', 'ic_giftcards_pa'), 'RedPacketScreen'),
    ...(isCustomer
      ? [
          entry(['Gift vouchers', 'လက်ဆောင် ဘောက်ချာများ'], 'ic_coupon_ca', 'ServiceListScreenV2'),
          entry(['Pay a bill', 'ဘေလ် ပေးဆောင်ရန်'], 'ic_bill_ca', 'PreCheckFormScreen?page_id=BILLQ'),
          entry(['All services', 'ဝန်ဆောင်မှု အားလုံး'], 'ic_help_ca', 'AllServicesScreen'),
        ]
      : [
          entry(['My customers', 'ကျွန်ုပ်၏ ဖောက်သည်များ'], 'ic_csr_list', 'ManageUserScreen?page_id=USERS'),
          entry(
            ['Agents near by', 'အနီးရှိ ကိုယ်စားလှယ်များ'],
            'ic_cashin_pa',
            'ManageUserScreen?page_id=379M8&componentType=NEARBYAGENT',
          ),
          entry(["Pay a customer's bill", 'ဖောက်သည်၏ ဘေလ် ပေးဆောင်ရန်'], 'ic_bill_pa', 'PreCheckFormScreen?page_id=BILLC'),
        ]),
    entry(['Bank accounts', 'ဘဏ်စာရင်းများ'], 'ic_bank_passbook', 'BankAccountListScreen?page_id=8A6IT'),
    entry(
      ['Beneficiaries', 'ငွေလက်ခံသူများ'],
      'moon-external-wallet-user',
      'BankAccountListScreen?page_id=NK8O&type=meter_beneficiary',
    ),
    entry(['Reminders', 'သတိပေးချက်များ'], icon('ic_recent-history_ca', 'ic_recent_pa'), 'PassbookScreen?page_id=VQZV2'),
    entry(['Requests for money', 'ငွေတောင်းခံမှုများ'], 'ic_pendingicon_pa', 'PassbookScreen?page_id=QXEQD'),
    entry(['Permissions', 'ခွင့်ပြုချက်များ'], icon('ic_setting_ca', 'ic_setting_pa'), 'PermissionManagerScreen'),
    entry(['Receive money', 'ငွေလက်ခံရန်'], icon('ic_qr_ca', 'ic_qr1_pa'), 'MyQRCodeScreen'),
    ...credentials.map(([names, screen_name]) =>
      entry(names, icon('ic_changepin', 'ic_change_pin_partner'), screen_name),
    ),
    entry(['Change Language', 'ဘာသာစကား ပြောင်းရန်'], icon('ic_language', 'ic_language_partner'), 'LanguageScreen'),
    entry(['Contact Us', 'ဆက်သွယ်ရန်'], icon('ic_contact_us_customer', 'ic_contact_us_partner'), 'SupportScreen'),
    entry(['FAQs', 'မေးလေ့ရှိသော မေးခွန်းများ'], icon('ic_faqs_customer', 'ic_faqs_partner'), 'FAQsScreen'),
    entry(['Icons', 'အိုင်ကွန်များ'], icon('ic_gallery_ca', 'ic_gallery_pa'), 'SVGViewer'),
    {
      ...entry(['Update KYC', 'KYC အပ်ဒိတ်'], 'moon-update-kyc', selfKyc),
      // Stands on the KYC card alone.
      enabled: false,
      externalId: 'HKYC',
    },
    entry(['Update KYC', 'KYC အပ်ဒိတ်'], 'moon-update-cust-kyc', 'CustomerUpdateKYCScreen?page_id=KYCUP'),
    entry(['Kit', 'ကိရိယာစုံ'], icon('ic_setting_ca', 'ic_setting_pa'), 'KitScreen'),
  ])
}

/** What the bank explains, and pages of others. `bank` is its address. */
const more = (isCustomer: boolean, bank: string) => {
  /** The icons of both apps have the same names, but for their ends. */
  const icon = (name: string) => `${name}_${isCustomer ? 'ca' : 'pa'}`
  const pin = isCustomer ? 'ic_changepin' : 'ic_change_pin_partner'
  return inOrder([
    entry(['Change App Theme', 'အသွင်အပြင် ပြောင်းရန်'], icon('ic_setting'), 'CustomThemeScreen'),
    entry(['Coupon shop', 'ကူပွန်ဆိုင်'], icon('ic_coupon'), 'TermsAndConditionScreen?page_id=APP01'),
    entry(
      ['Coupon shop, full screen', 'ကူပွန်ဆိုင်၊ မျက်နှာပြင် အပြည့်'],
      icon('ic_coupon'),
      'TermsAndConditionScreen?page_id=APP02',
    ),
    entry(['Help pages', 'အကူအညီ စာမျက်နှာများ'], icon('ic_help'), `WebviewScreen?page_id=${bank}/help`),
    entry(['Help desk', 'အကူအညီ ဌာန'], icon('ic_chat'), `HelpDeskScreen?page_id=${bank}/chat`),
    entry(['Password Policy', 'စကားဝှက် မူဝါဒ'], pin, 'PasswordPolicyScreen'),
    entry(['Transaction PIN Policy', 'ငွေလွှဲ PIN မူဝါဒ'], pin, 'TransactionPINPolicyScreen'),
    entry(['Privacy Policy', 'ကိုယ်ရေးအချက်အလက် မူဝါဒ'], icon('ic_insurance'), 'PrivacyPolicyScreen'),
    entry(
      ['Terms and Conditions', 'စည်းကမ်းချက်များ'],
      isCustomer ? 'ic_termscondistions' : 'ic_termscondistions_partner',
      'TermsAndConditionScreen',
    ),
    entry(['Introduction', 'မိတ်ဆက်'], icon('ic_gallery'), 'AppIntroScreen'),
    entry(['Walkthrough', 'လမ်းညွှန်'], icon('ic_tutorial'), 'IntroductionScreen'),
    entry(['Welcome banners', 'ကြိုဆိုစာမျက်နှာများ'], icon('ic_gallery'), 'IntroBannerScreen'),
  ])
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
    { value: 'HKYC', label: texts(['Verified', 'အတည်ပြုပြီး']), icon: 'badge-verified' },
    { value: 'LKYC', label: texts(['Basic', 'အခြေခံ']), icon: 'badge-pending', screen_name: selfKyc },
  ],
}

/** What stands beside the home screen. */
export const sideMenu = (kind: Kind, bank: string) => ({
  header_field_configuration: {
    userParameterBinding,
    showBadges: badges,
    isShowQrCode: true,
    avatarWithName: {
      enabled: true,
      isShowMobile: true,
      isShowBalance: true,
      displayAsMask: { enabled: true, lastCharacters: 4 },
    },
  },
  body_field_configuration: {
    component_type: 'tabmenu',
    options: {
      tabs: [
        {
          name: texts(['Menu', 'မီနူး']),
          tab_type: 'menu',
          enabled: true,
          display_order: 1,
          content: entries(kind === 'customer'),
        },
        {
          name: texts(['More', 'နောက်ထပ်']),
          tab_type: 'menu',
          enabled: true,
          display_order: 3,
          content: more(kind === 'customer', bank),
        },
        {
          name: texts(['Wallets', 'ပိုက်ဆံအိတ်များ']),
          tab_type: 'walletList',
          enabled: true,
          display_order: 2,
          content: wallets,
        },
      ],
    },
  },
  footer_field_configuration: { version: { enabled: true }, logout: { enabled: true } },
})
