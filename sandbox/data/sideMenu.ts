import { userParameterBinding } from './siteSettings.ts'

type Kind = 'customer' | 'partner'

const texts = (en: string, mm: string) => ({ locale: { en, mm } })

type Names = ReturnType<typeof texts>
const entry = (name: Names, icon: string, screen_name: string, enabled = true) => ({
  name,
  title: name,
  icon,
  screen_name,
  enabled,
})

const entries = (kind: Kind) => [
  entry(texts('Passbook', 'စာရင်းစာအုပ်'), 'ic_bank_passbook', 'PassbookScreen?page_id=XLMQN'),
  entry(
    texts('Scheduled payments', 'စီစဉ်ထားသော ငွေပေးချေမှုများ'),
    kind === 'customer' ? 'ic_history_customer' : 'ic_history_pa',
    'ScheduleTransactionScreen?page_id=VQZV1',
  ),
  entry(texts('Beneficiaries', 'ငွေလက်ခံသူများ'), 'moon-external-wallet-user', 'BankAccountListScreen?page_id=6PL1X'),
  entry(
    texts('Change Language', 'ဘာသာစကား ပြောင်းရန်'),
    kind === 'customer' ? 'ic_language' : 'ic_language_partner',
    'LanguageScreen',
  ),
  entry(texts('Contact Us', 'ဆက်သွယ်ရန်'), `ic_contact_us_${kind}`, 'SupportScreen'),
  entry(texts('FAQs', 'မေးလေ့ရှိသော မေးခွန်းများ'), `ic_faqs_${kind}`, 'FAQsScreen'),
  entry(texts('Icons', 'အိုင်ကွန်များ'), kind === 'customer' ? 'ic_gallery_ca' : 'ic_gallery_pa', 'SVGViewer'),
  // Stands on the KYC card alone.
  {
    ...entry(texts('Update KYC', 'KYC အပ်ဒိတ်'), 'moon-update-kyc', 'CustomerUpdateKYCScreen', false),
    externalId: 'HKYC',
  },
]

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
    { value: 'LKYC', label: texts('Basic', 'အခြေခံ'), icon: 'badge-pending', screen_name: 'CustomerUpdateKYCScreen' },
  ],
}

/** What stands beside the home screen, for each kind of build. */
export const sideMenu = (kind: Kind) => ({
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
          name: texts('Menu', 'မီနူး'),
          tab_type: 'menu',
          enabled: true,
          display_order: 1,
          content: entries(kind).map((one, index) => ({ ...one, display_order: index + 1 })),
        },
        {
          name: texts('Wallets', 'ပိုက်ဆံအိတ်များ'),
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
