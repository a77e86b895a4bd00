/*
 * Catalogue of the app's screens in groups, each with a description and, where one is needed, the
 * way to open it in the sandbox. An object holds parameters for the screen itself; a string is the
 * route of another screen, from which the user goes on by hand. The table is plain data, and
 * openExample turns one of its entries into the fitting navigation call. The bank's address is
 * worked out once, when the module loads, and the entries for web pages build on it.
 */
import { originOf } from '@/core/text/links'
import { navigate, openRoute } from '@/navigation/navigator'
import type { RouteName, RouteParams } from '@/navigation/routes'
import { SplashScreenImage } from '@/platform/app/build'

/**
 * What a screen is for, and the parameters with which it opens in the sandbox. If it needs one of the bank's records, a text
 * names the route from which users open it.
 */
type Example<Name extends RouteName> = readonly [what: string, opens?: RouteParams[Name] | string]
/**
 * Each name is optional because a group lists only some of the screens. The compiler therefore
 * reports a name that is no route, but not a screen that is absent from all groups. The mapped
 * type also ties a name to its own parameters, so the object beside SignUpScreenV3 has to fit that
 * route. A string is accepted beside any name and its content is not checked:
 * 'PassbookScreen?page_id=BBR02&componentType=6' has to be changed by hand when the screen or a
 * parameter gets another name.
 */
type Examples = { readonly [Name in RouteName]?: Example<Name> }

/** The sandbox bank's address. */
const bank = originOf(SplashScreenImage())

/** The QR code of a shop that asks for 4,500. */
const shopCode =
  '00020101021226280004mmqr01169900020000000077520458125303104540445005802MM5917Shwe Noodle House6006Yangon630436FC'

/** All screens of the app, in groups. */
export const examples: Readonly<Record<string, Examples>> = {
  'First steps': {
    SplashScreen: ['Start of the app (ends your login)'],
    IntroBannerScreen: ['Welcome banners'],
    AppIntroScreen: ['Introduction'],
    IntroductionScreen: ['Walkthrough'],
    SplashScreenV2: [
      'Login or registration, from a message',
      { buttons: { splash_login_route_name: 'LoginScreen', splash_create_account_route_name: 'SignUpScreenV2' } },
    ],
    PreLanguageScreen: ['Language before the login'],
    SignUpScreen: ['Registration in three steps'],
    SignUpScreenV2: ['Registration with an identity card'],
    SignUpScreenV3: ['Registration in two steps', { page_id: 'SGNV3' }],
    LoginScreen: ['Login page (ends your login)'],
    ForgotPasswordScreen: ['Forgotten password'],
    ActivateScreen: ['Activation of an account (ends your login)'],
  },
  'Home and services': {
    DashboardScreen: ['Home'],
    AllServicesScreen: ['All services'],
    SearchScreen: ['Search'],
    ServiceListScreen: ['Services of a menu item: "Help", at the end', 'AllServicesScreen'],
    ServiceListScreenV2: ['Vouchers'],
    SpendingScreen: ['Spendings'],
    NearbyBusinnessMapScreen: ['Map of agents and shops', { page_id: 'NEARB' }],
  },
  Payments: {
    FormScreenNew: ['Payment', { page_id: 'OUOBX' }],
    FormScreenNewMMQR: [
      'Payment to a shop whose QR code was scanned',
      { page_id: 'DNEGR', isFromMMQR: true, qrCodeStringFromMMQR: shopCode },
    ],
    ServiceScreenV2: ['Service of several steps', { page_id: 'FLW01' }],
    PreCheckFormScreen: ['Bill, before its payment', { page_id: 'BILLQ' }],
    SendMoney: ['Ways to send money'],
    LoadMoney: ['Ways to load money'],
    MyQRCodeScreen: ['QR code of the user'],
    Scanner: ['Content of a QR code, from a message', { qrData: shopCode }],
    SuccessFailureScreen: ['Result', { message: 'Saved' }],
  },
  Lists: {
    PassbookScreen: ['Passbook', { page_id: 'XLMQN' }],
    TransactionDetailViewScreen: ['Receipt: choose a payment', 'PassbookScreen?page_id=XLMQN'],
    TransactionDetailScreen: ['Card payment: choose one', 'PassbookScreen?page_id=BBR02&componentType=6'],
    NotificationScreen: ['Notices'],
    FavouriteTransactionScreen: ['Favourites'],
    ScheduleTransactionScreen: ['Scheduled payments', { page_id: 'VQZV1' }],
    ManageUserScreen: ['Agents near by', { page_id: '379M8', componentType: 'NEARBYAGENT' }],
  },
  'Accounts, cards and gifts': {
    BankAccountListScreen: ['Bank accounts', { page_id: '8A6IT' }],
    BankAccountDetailScreen: [
      'Bank account',
      { response: { bankName: 'Golden Bank', account: '0012345678', tinNo: '123456789', name: 'Savings' } },
    ],
    FormScreenV2: ['New bank account', { page_id: 'LBN15' }],
    TavcardDashboardScreen: ['Card'],
    PairTavcardScreen: ['New card'],
    RedPacketScreen: ['Red packets'],
    RedPacketHistoryScreen: ['All red packets: "View more"', 'RedPacketScreen'],
    RedPacketDetailsScreen: ['Shares of a red packet', { batchId: 'GIFT01' }],
    RedPacketInfoScreen: ['Red packet to share: "Packet Info"', 'RedPacketDetailsScreen?batchId=GIFT01'],
    RedPacketClaimScreen: [
      'Red packet, from a link',
      // "For your birthday", "Ma Sandar", "*******0004" and "GIFT02".
      { w: 'Rm9yIHlvdXIgYmlydGhkYXk=', n: 'TWEgU2FuZGFy', p: 'KioqKioqKjAwMDQ=', b: 'R0lGVDAy' },
    ],
  },
  People: {
    ProfileScreenV2: ['Profile'],
    ProfileDetailScreen: ['Personal data'],
    OnBoardScreen: ['Form about a person', { operatingEntityID: 'CUSTOMER_OPERATING_ENTITY_TEMPLATE' }],
    UserOnBoardScreen: ['Registration by the staff', { page_id: 'ONBNR' }],
    CustomerUpdateKYCScreen: ["Update of a customer's data", { page_id: 'KYCUP' }],
  },
  'Passwords and PINs': {
    ChangeLoginPasswordScreen: ['New password'],
    ChangePINScreen: ['New PIN'],
    ForgotPINScreen: ['Forgotten PIN'],
    ResetMPINScreen: ['Reset PIN'],
    ChangeTransactionPINScreen: ['New transaction PIN'],
    ResetTransactionPinScreen: ['Reset transaction PIN'],
    ResetSecurityQuestionScreen: ['Security questions'],
    DeviceActivateScreen: ['Activation of a phone'],
  },
  'Settings and help': {
    LanguageScreen: ['Language'],
    CustomThemeScreen: ['Colours'],
    PermissionManagerScreen: ['Permissions'],
    SupportScreen: ['Contact'],
    FAQsScreen: ['Questions and answers'],
    WebviewScreen: ['Website', { page_id: `${bank}/help` }],
    HelpDeskScreen: ['Chat', { page_id: `${bank}/chat` }],
    PasswordPolicyScreen: ['Rules for passwords'],
    TransactionPINPolicyScreen: ['Rules for PINs'],
    PrivacyPolicyScreen: ['Privacy'],
    TermsAndConditionScreen: ['Terms, or a mini app', { page_id: 'APP01' }],
  },
  'Parts of other screens': {
    FullScreenCamera: ['Camera'],
    MultipleSelection: [
      'Choice of several entries',
      { title: 'Days', data: ['Monday', 'Tuesday'].map((label) => ({ label, value: label })) },
    ],
    SVGViewer: ['Icons'],
    KitScreen: ['Every component'],
  },
}

/**
 * Opens one entry of the table: name is its key, and the description at the front of the tuple is
 * skipped. An entry without a second element, such as KitScreen, leaves opens undefined, so
 * navigate is called without parameters. Some entries do more than show a page: the descriptions
 * of SplashScreen, LoginScreen and ActivateScreen say that they end the login.
 */
export function openExample(name: string, [, opens]: Example<RouteName>) {
  // With a string, name plays no part. For TransactionDetailViewScreen this opens
  // 'PassbookScreen?page_id=XLMQN', where the user chooses a payment to reach the receipt.
  // Otherwise name is the target, and because the cast turns off the compiler's check, the caller
  // has to pass a key of the table together with the entry that belongs to it.
  if (typeof opens === 'string') openRoute(opens)
  else navigate(name as RouteName, opens)
}
