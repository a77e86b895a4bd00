import type { ComponentType } from 'react'
import type { BackRule } from '@/navigation/back'
import type { LinkRules } from '@/navigation/links'
import type { RouteName } from '@/navigation/routes'
import { getEnv } from '@/platform/app/build'
import { IntroBannerScreen } from '@/screens/firstRun/IntroBannerScreen'
import { inside } from './inside'
import { SplashScreen } from './SplashScreen'

export type RouteRow = Readonly<{
  screen: () => ComponentType
  /** What the phone's back button does. Without a rule, it closes the screen, unless that is the last one. */
  back?: BackRule
  /** Turns with a tablet. All other screens stay in portrait. */
  rotates?: true
  /** Slides up over a dimmed screen. */
  sheet?: true
  /** The parameters that an outside link may set; without it no link opens the route. */
  link?: readonly string[]
}>

const contentPage: RouteRow = { screen: inside('ContentScreen'), link: ['page_id'] }

/** For developers. Released builds for a real bank don't have it. */
const kit: { KitScreen: RouteRow } = { KitScreen: { screen: inside('KitScreen'), link: ['page_id'] } }

type Routes = Record<Exclude<RouteName, keyof typeof kit>, RouteRow> & Partial<typeof kit>

export const routes: Readonly<Routes> = {
  SplashScreen: { screen: () => SplashScreen, back: 'exit', rotates: true },
  IntroBannerScreen: { screen: () => IntroBannerScreen },
  AppIntroScreen: { screen: inside('AppIntroScreen'), back: 'exit', rotates: true },
  IntroductionScreen: { screen: inside('IntroductionScreen') },
  SplashScreenV2: { screen: inside('SplashScreenV2') },
  LoginScreen: { screen: inside('LoginScreen') },
  ForgotPasswordScreen: { screen: inside('ForgotPasswordScreen') },
  ForgotPINScreen: { screen: inside('ForgotPINScreen') },
  ActivateScreen: { screen: inside('ActivateScreen') },
  DeviceActivateScreen: { screen: inside('DeviceActivateScreen') },
  ChangePINScreen: { screen: inside('ChangePINScreen') },
  ResetMPINScreen: { screen: inside('ResetMPINScreen') },
  ChangeLoginPasswordScreen: { screen: inside('ChangeLoginPasswordScreen') },
  ChangeTransactionPINScreen: { screen: inside('ChangeTransactionPINScreen') },
  ResetTransactionPinScreen: { screen: inside('ResetTransactionPinScreen') },
  ResetSecurityQuestionScreen: { screen: inside('ResetSecurityQuestionScreen') },
  // These use the app's own login, or change personal data at the bank, so no link may open them.
  SignUpScreen: { screen: inside('SignUpScreen') },
  SignUpScreenV2: { screen: inside('SignUpScreenV2') },
  SignUpScreenV3: { screen: inside('SignUpScreenV3') },
  OnBoardScreen: { screen: inside('OnBoardScreen') },
  ProfileDetailScreen: { screen: inside('ProfileDetailScreen') },
  ProfileScreenV2: { screen: inside('ProfileScreenV2') },
  UserOnBoardScreen: { screen: inside('UserOnBoardScreen') },
  CustomerUpdateKYCScreen: { screen: inside('CustomerUpdateKYCScreen') },
  DashboardScreen: { screen: inside('DashboardScreen'), back: 'askToExit' },
  // Some pages pay as soon as they open, so no link may open them.
  FormScreenNew: { screen: inside('FormScreenNew') },
  FormScreenNewMMQR: { screen: inside('FormScreenNewMMQR') },
  FormScreenV2: { screen: inside('FormScreenV2') },
  // Some flows ask the bank as soon as they open, so no link may open them.
  ServiceScreenV2: { screen: inside('ServiceScreenV2'), sheet: true },
  SuccessFailureScreen: { screen: inside('SuccessFailureScreen') },
  BankAccountDetailScreen: { screen: inside('BankAccountDetailScreen') },
  BankAccountListScreen: { screen: inside('BankAccountListScreen'), link: ['page_id'] },
  FavouriteTransactionScreen: { screen: inside('FavouriteTransactionScreen'), link: ['page_id'] },
  NotificationScreen: { screen: inside('NotificationScreen'), link: ['page_id'] },
  ScheduleTransactionScreen: { screen: inside('ScheduleTransactionScreen'), link: ['page_id'] },
  PassbookScreen: { screen: inside('PassbookScreen'), link: ['page_id'] },
  TransactionDetailScreen: { screen: inside('TransactionDetailScreen') },
  TransactionDetailViewScreen: { screen: inside('TransactionDetailViewScreen') },
  MultipleSelection: { screen: inside('MultipleSelection') },
  FullScreenCamera: { screen: inside('FullScreenCamera') },
  LanguageScreen: { screen: inside('LanguageScreen') },
  PreLanguageScreen: { screen: inside('LanguageScreen') },
  CustomThemeScreen: { screen: inside('CustomThemeScreen') },
  PasswordPolicyScreen: contentPage,
  TransactionPINPolicyScreen: contentPage,
  PrivacyPolicyScreen: contentPage,
  SupportScreen: contentPage,
  TermsAndConditionScreen: contentPage,
  FAQsScreen: { screen: inside('FAQsScreen'), link: [] },
  SVGViewer: { screen: inside('SVGViewer') },
  AllServicesScreen: { screen: inside('AllServicesScreen') },
  SearchScreen: { screen: inside('SearchScreen') },
  SendMoney: { screen: inside('SendMoney') },
  LoadMoney: { screen: inside('LoadMoney') },
  ServiceListScreen: { screen: inside('ServiceListScreen') },
  ManageUserScreen: { screen: inside('ManageUserScreen'), link: ['page_id'] },
  PreCheckFormScreen: { screen: inside('PreCheckFormScreen') },
  PermissionManagerScreen: { screen: inside('PermissionManagerScreen') },
  // Its `page_id` is the path of a request, so no link may open it.
  ServiceListScreenV2: { screen: inside('ServiceListScreenV2') },
  MyQRCodeScreen: { screen: inside('MyQRCodeScreen') },
  NearbyBusinnessMapScreen: { screen: inside('NearbyBusinnessMapScreen') },
  SpendingScreen: { screen: inside('SpendingScreen') },
  Scanner: { screen: inside('Scanner') },
  TavcardDashboardScreen: { screen: inside('TavcardDashboardScreen') },
  PairTavcardScreen: { screen: inside('PairTavcardScreen') },
  RedPacketScreen: { screen: inside('RedPacketScreen') },
  RedPacketHistoryScreen: { screen: inside('RedPacketHistoryScreen') },
  RedPacketDetailsScreen: { screen: inside('RedPacketDetailsScreen') },
  RedPacketInfoScreen: { screen: inside('RedPacketInfoScreen') },
  RedPacketClaimScreen: { screen: inside('RedPacketClaimScreen'), link: ['w', 'n', 'p', 'b'] },
  // Their parameters are web addresses, so no link may open them.
  WebviewScreen: { screen: inside('WebviewScreen') },
  HelpDeskScreen: { screen: inside('HelpDeskScreen') },
  ...((__DEV__ || getEnv() === 'sandbox') && kit),
}

export const linkRules: LinkRules = Object.fromEntries(Object.entries(routes).map(([name, { link }]) => [name, link]))
