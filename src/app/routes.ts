import type { ComponentType } from 'react'
import type { BackRule } from '@/navigation/back'
import type { LinkRules } from '@/navigation/links'
import type { RouteName } from '@/navigation/routes'
import { getEnv } from '@/platform/app/build'
import { FullScreenCamera } from '@/screens/camera/FullScreenCamera'
import {
  ActivateScreen,
  ChangeLoginPasswordScreen,
  ChangePINScreen,
  ChangeTransactionPINScreen,
  DeviceActivateScreen,
  ForgotPasswordScreen,
  ForgotPINScreen,
  ResetMPINScreen,
  ResetSecurityQuestionScreen,
  ResetTransactionPinScreen,
} from '@/screens/credentials/screens'
import { PairTavcardScreen } from '@/screens/card/PairTavcardScreen'
import { TavcardDashboardScreen } from '@/screens/card/TavcardDashboardScreen'
import { ContentScreen } from '@/screens/content/ContentScreen'
import { CustomThemeScreen } from '@/screens/content/CustomThemeScreen'
import { FAQsScreen } from '@/screens/content/FAQsScreen'
import { LanguageScreen } from '@/screens/content/LanguageScreen'
import { MyQRCodeScreen } from '@/screens/codes/MyQRCodeScreen'
import { Scanner } from '@/screens/codes/Scanner'
import { PermissionManagerScreen } from '@/screens/content/PermissionManagerScreen'
import { SVGViewer } from '@/screens/content/SVGViewer'
import { HelpDeskScreen, WebviewScreen } from '@/screens/content/webScreens'
import { AppIntroScreen } from '@/screens/firstRun/AppIntroScreen'
import { IntroBannerScreen } from '@/screens/firstRun/IntroBannerScreen'
import { IntroductionScreen } from '@/screens/firstRun/IntroductionScreen'
import { SplashScreenV2 } from '@/screens/firstRun/SplashScreenV2'
import { NearbyBusinnessMapScreen } from '@/screens/nearby/NearbyBusinnessMapScreen'
import { ServiceScreenV2 } from '@/screens/flow/ServiceScreenV2'
import { DashboardScreen } from '@/screens/home/DashboardScreen'
import { KitScreen } from '@/screens/kit/KitScreen'
import { LoginScreen } from '@/screens/login/LoginScreen'
import { CustomerUpdateKYCScreen, SignUpScreen, SignUpScreenV2, SignUpScreenV3 } from '@/screens/onboarding/stepScreens'
import { OnBoardScreen } from '@/screens/onboarding/OnBoardScreen'
import { ProfileDetailScreen } from '@/screens/onboarding/ProfileDetailScreen'
import { ProfileScreenV2 } from '@/screens/onboarding/ProfileScreenV2'
import { UserOnBoardScreen } from '@/screens/onboarding/UserOnBoardScreen'
import { FormScreenNew, FormScreenNewMMQR } from '@/screens/payment/FormScreenNew'
import { SuccessFailureScreen } from '@/screens/payment/SuccessFailureScreen'
import { BankAccountDetailScreen } from '@/screens/records/BankAccountDetailScreen'
import { FormScreenV2 } from '@/screens/records/FormScreenV2'
import { BankAccountListScreen } from '@/screens/reports/BankAccountListScreen'
import { FavouriteTransactionScreen } from '@/screens/reports/FavouriteTransactionScreen'
import { NotificationScreen } from '@/screens/reports/NotificationScreen'
import { RedPacketClaimScreen } from '@/screens/redPacket/RedPacketClaimScreen'
import { RedPacketDetailsScreen } from '@/screens/redPacket/RedPacketDetailsScreen'
import { RedPacketHistoryScreen } from '@/screens/redPacket/RedPacketHistoryScreen'
import { RedPacketInfoScreen } from '@/screens/redPacket/RedPacketInfoScreen'
import { RedPacketScreen } from '@/screens/redPacket/RedPacketScreen'
import { ManageUserScreen } from '@/screens/reports/ManageUserScreen'
import { PassbookScreen } from '@/screens/reports/PassbookScreen'
import { ScheduleTransactionScreen } from '@/screens/reports/ScheduleTransactionScreen'
import { TransactionDetailScreen } from '@/screens/reports/TransactionDetailScreen'
import { TransactionDetailViewScreen } from '@/screens/reports/TransactionDetailViewScreen'
import { AllServicesScreen } from '@/screens/services/AllServicesScreen'
import { LoadMoney, SendMoney } from '@/screens/services/MoneyWaysScreen'
import { SearchScreen } from '@/screens/services/SearchScreen'
import { PreCheckFormScreen } from '@/screens/services/check/PreCheckFormScreen'
import { ServiceListScreen } from '@/screens/services/ServiceListScreen'
import { ServiceListScreenV2 } from '@/screens/services/vouchers/ServiceListScreenV2'
import { SpendingScreen } from '@/screens/spending/SpendingScreen'
import { SplashScreen } from './SplashScreen'

export type RouteRow = Readonly<{
  /** Loaded when first opened. */
  screen: () => ComponentType
  /** What the phone's back button does; otherwise one screen back, and nothing on the last one. */
  back?: BackRule
  /** On tablets; everything else is portrait. */
  rotates?: true
  /** Slides up over a dimmed screen. */
  sheet?: true
  /** The parameters that an outside link may set; without it no link opens the route. */
  link?: readonly string[]
}>

const contentPage: RouteRow = { screen: () => ContentScreen, link: ['page_id'] }

/** For those who build the app. No build for a real bank has it. */
const kit = { KitScreen: { screen: () => KitScreen, link: ['page_id'] } }

export const routes: Readonly<Partial<Record<RouteName, RouteRow>>> = {
  SplashScreen: { screen: () => SplashScreen, back: 'exit', rotates: true },
  IntroBannerScreen: { screen: () => IntroBannerScreen },
  AppIntroScreen: { screen: () => AppIntroScreen, back: 'exit', rotates: true },
  IntroductionScreen: { screen: () => IntroductionScreen },
  SplashScreenV2: { screen: () => SplashScreenV2 },
  LoginScreen: { screen: () => LoginScreen },
  ForgotPasswordScreen: { screen: () => ForgotPasswordScreen },
  ForgotPINScreen: { screen: () => ForgotPINScreen },
  ActivateScreen: { screen: () => ActivateScreen },
  DeviceActivateScreen: { screen: () => DeviceActivateScreen },
  ChangePINScreen: { screen: () => ChangePINScreen },
  ResetMPINScreen: { screen: () => ResetMPINScreen },
  ChangeLoginPasswordScreen: { screen: () => ChangeLoginPasswordScreen },
  ChangeTransactionPINScreen: { screen: () => ChangeTransactionPINScreen },
  ResetTransactionPinScreen: { screen: () => ResetTransactionPinScreen },
  ResetSecurityQuestionScreen: { screen: () => ResetSecurityQuestionScreen },
  // They work with the app's own login, or change what the bank knows of a person, so no link may open them.
  SignUpScreen: { screen: () => SignUpScreen },
  SignUpScreenV2: { screen: () => SignUpScreenV2 },
  SignUpScreenV3: { screen: () => SignUpScreenV3 },
  OnBoardScreen: { screen: () => OnBoardScreen },
  ProfileDetailScreen: { screen: () => ProfileDetailScreen },
  ProfileScreenV2: { screen: () => ProfileScreenV2 },
  UserOnBoardScreen: { screen: () => UserOnBoardScreen },
  CustomerUpdateKYCScreen: { screen: () => CustomerUpdateKYCScreen },
  DashboardScreen: { screen: () => DashboardScreen, back: 'askToExit' },
  // Some pages pay as soon as they open, so no link may open them.
  FormScreenNew: { screen: () => FormScreenNew },
  FormScreenNewMMQR: { screen: () => FormScreenNewMMQR },
  FormScreenV2: { screen: () => FormScreenV2 },
  // Some flows ask the bank as soon as they open, so no link opens them.
  ServiceScreenV2: { screen: () => ServiceScreenV2, sheet: true },
  SuccessFailureScreen: { screen: () => SuccessFailureScreen },
  BankAccountDetailScreen: { screen: () => BankAccountDetailScreen },
  BankAccountListScreen: { screen: () => BankAccountListScreen, link: ['page_id'] },
  FavouriteTransactionScreen: { screen: () => FavouriteTransactionScreen, link: ['page_id'] },
  NotificationScreen: { screen: () => NotificationScreen, link: ['page_id'] },
  ScheduleTransactionScreen: { screen: () => ScheduleTransactionScreen, link: ['page_id'] },
  PassbookScreen: { screen: () => PassbookScreen, link: ['page_id'] },
  TransactionDetailScreen: { screen: () => TransactionDetailScreen },
  TransactionDetailViewScreen: { screen: () => TransactionDetailViewScreen },
  FullScreenCamera: { screen: () => FullScreenCamera },
  LanguageScreen: { screen: () => LanguageScreen },
  PreLanguageScreen: { screen: () => LanguageScreen },
  CustomThemeScreen: { screen: () => CustomThemeScreen },
  PasswordPolicyScreen: contentPage,
  TransactionPINPolicyScreen: contentPage,
  PrivacyPolicyScreen: contentPage,
  SupportScreen: contentPage,
  TermsAndConditionScreen: contentPage,
  FAQsScreen: { screen: () => FAQsScreen, link: [] },
  SVGViewer: { screen: () => SVGViewer },
  AllServicesScreen: { screen: () => AllServicesScreen },
  SearchScreen: { screen: () => SearchScreen },
  SendMoney: { screen: () => SendMoney },
  LoadMoney: { screen: () => LoadMoney },
  ServiceListScreen: { screen: () => ServiceListScreen },
  ManageUserScreen: { screen: () => ManageUserScreen, link: ['page_id'] },
  PreCheckFormScreen: { screen: () => PreCheckFormScreen },
  PermissionManagerScreen: { screen: () => PermissionManagerScreen },
  // Its page is a path that is asked for, so no link may open it.
  ServiceListScreenV2: { screen: () => ServiceListScreenV2 },
  MyQRCodeScreen: { screen: () => MyQRCodeScreen },
  NearbyBusinnessMapScreen: { screen: () => NearbyBusinnessMapScreen },
  SpendingScreen: { screen: () => SpendingScreen },
  Scanner: { screen: () => Scanner },
  TavcardDashboardScreen: { screen: () => TavcardDashboardScreen },
  PairTavcardScreen: { screen: () => PairTavcardScreen },
  RedPacketScreen: { screen: () => RedPacketScreen },
  RedPacketHistoryScreen: { screen: () => RedPacketHistoryScreen },
  RedPacketDetailsScreen: { screen: () => RedPacketDetailsScreen },
  RedPacketInfoScreen: { screen: () => RedPacketInfoScreen },
  RedPacketClaimScreen: { screen: () => RedPacketClaimScreen, link: ['w', 'n', 'p', 'b'] },
  // Their parameters are addresses, so no link may open them.
  WebviewScreen: { screen: () => WebviewScreen },
  HelpDeskScreen: { screen: () => HelpDeskScreen },
  ...((__DEV__ || getEnv() === 'sandbox') && kit),
}

export const linkRules: LinkRules = Object.fromEntries(Object.entries(routes).map(([name, { link }]) => [name, link]))
