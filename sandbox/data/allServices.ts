import type { Switches } from '../switches.ts'
import { category, entry, serviceCategory } from './catalogue.ts'
import type { Kind } from './catalogue.ts'
import { texts } from './fields.ts'
import type { Names } from './fields.ts'

/** Most of them open the page that looks up a bill. */
const bills: (readonly [...names: Names, icon: string, screen?: string])[] = [
  ['Electricity', 'လျှပ်စစ်', 'ic_electricity_ca'],
  ['Water', 'ရေ', 'ic_utilities_ca'],
  ['Internet', 'အင်တာနက်', 'ic_internet_ca'],
  ['Land line', 'ကြိုးဖုန်း', 'ic_call_ca'],
  ['School fees', 'ကျောင်းလခ', 'ic_education_ca', 'FormScreenNew?page_id=SCHLF'],
  ['University', 'တက္ကသိုလ်', 'ic_rewards_ca'],
  ['Clinic', 'ဆေးခန်း', 'ic_healthcare_ca'],
  ['Income tax', 'ဝင်ငွေခွန်', 'ic_ycdc_ca'],
  ['Road tax', 'ယာဉ်ခွန်', 'moon-traffic-fine-compound-path'],
  ['Insurance', 'အာမခံ', 'ic_insurance_ca', 'ServiceScreenV2?page_id=FLW06'],
  ['Donations', 'အလှူငွေ', 'ic_donation_ca'],
  ['City development', 'စည်ပင်သာယာ', 'moon-goverment-payment'],
  ['Invoices', 'ငွေတောင်းခံလွှာများ', 'ic_bill_ca', 'PassbookScreen?page_id=INVOI'],
]

const forCustomers = () => [
  category(['Vouchers and television', 'ဘောက်ချာနှင့် တီဗွီ'], 3, true, [
    entry('EVOUCHER', ['Gift vouchers', 'လက်ဆောင် ဘောက်ချာများ'], 'ic_giftcards_ca', 'ServiceListScreenV2'),
    entry('TV_SUBSCRIPTION', ['Television', 'တီဗွီ'], 'moon_tv_subscription', 'ServiceListScreenV2'),
    entry('', ['Red Packet', 'အံပေါင်း'], 'ic_pinkpacket_ca', 'RedPacketScreen'),
  ]),
  category(
    ['Bills', 'ဘေလ်များ'],
    4,
    true,
    bills.map(([en, mm, icon, screen = 'PreCheckFormScreen?page_id=BILLQ']) => entry('', [en, mm], icon, screen)),
  ),
  category(['My records', 'ကျွန်ုပ်၏ မှတ်တမ်းများ'], 4, true, [
    entry('', ['Passbook', 'စာရင်းစာအုပ်'], 'ic_transaction_history_ca', 'PassbookScreen?page_id=XLMQN'),
    entry('', ['Favourites', 'အနှစ်သက်ဆုံးများ'], 'ic_favourite_ca', 'FavouriteTransactionScreen'),
    entry('', ['Scheduled payments', 'စီစဉ်ထားသော ငွေပေးချေမှုများ'], 'ic_calender_ca', 'ScheduleTransactionScreen'),
    entry(
      '',
      ['Linked accounts', 'ချိတ်ဆက်ထားသော စာရင်းများ'],
      'moon-bank-compound-path',
      'BankAccountListScreen?page_id=8A6IT',
    ),
    entry('', ['Notices', 'အသိပေးချက်များ'], 'ic_notification', 'NotificationScreen'),
    entry(
      '',
      ['Card payments', 'ကတ်ဖြင့် ပေးချေမှုများ'],
      'ic_creditcard_ca',
      'PassbookScreen?page_id=BBR02&componentType=6',
    ),
  ]),
  category(['My account', 'ကျွန်ုပ်၏ အကောင့်'], 4, true, [
    entry('', ['Receive money', 'ငွေလက်ခံရန်'], 'ic_qr_ca', 'MyQRCodeScreen'),
    entry('', ['Send in another way', 'အခြားနည်းဖြင့် ပို့ရန်'], 'ic_transfer', 'SendMoney'),
    entry('', ['Load in another way', 'အခြားနည်းဖြင့် ငွေဖြည့်ရန်'], 'ic_transfer', 'LoadMoney'),
    entry('', ['Agents near me', 'အနီးရှိ ကိုယ်စားလှယ်များ'], 'ic_cashin2_ca', 'NearbyBusinnessMapScreen?page_id=NEARB'),
    entry('', ['Change PIN', 'PIN ပြောင်းရန်'], 'ic_123_ca', 'ChangePINScreen'),
    entry('', ['Change password', 'စကားဝှက် ပြောင်းရန်'], 'ic_changepin', 'ChangeLoginPasswordScreen'),
    entry('', ['Permissions', 'ခွင့်ပြုချက်များ'], 'ic_setting_ca', 'PermissionManagerScreen'),
    entry('', ['Language', 'ဘာသာစကား'], 'ic_language', 'LanguageScreen'),
    entry('', ['Colours', 'အရောင်များ'], 'ic_gallery_ca', 'CustomThemeScreen'),
    {
      ...entry('', ['Help', 'အကူအညီ'], 'ic_help_ca', 'ServiceListScreen?showBalanceWidget=true'),
      subTitle: texts('What do you need?', 'ဘာလိုအပ်ပါသလဲ။'),
      children: [
        entry('', ['FAQs', 'မေးလေ့ရှိသော မေးခွန်းများ'], 'ic_faqs_customer', 'FAQsScreen'),
        entry('', ['Contact us', 'ဆက်သွယ်ရန်'], 'ic_contact_us_customer', 'SupportScreen'),
        entry('', ['Terms and conditions', 'စည်းကမ်းချက်များ'], 'ic_termscondistions', 'TermsAndConditionScreen'),
      ],
    },
  ]),
]

/** What users can search: the services of home, and those that home doesn't show. */
export const allServices = (kind: Kind, switches: Switches, address: string) =>
  [...serviceCategory(kind, switches, address), ...(kind === 'customer' ? forCustomers() : [])].map((one, index) => ({
    ...one,
    sort_order: index + 1,
  }))
