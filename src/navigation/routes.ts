/** Every route that the bank, a push message or the app itself may name, whether its screen stands yet or not. */
const names = [
  'SplashScreen',
  'DashboardScreen',
  'AppIntroScreen',
  'LoginScreen',
  'SearchScreen',
  'ActivateScreen',
  'SuccessFailureScreen',
  'DeviceActivateScreen',
  'MyQRCodeScreen',
  'ProfileDetailScreen',
  'ProfileScreenV2',
  'BankAccountDetailScreen',
  'ScheduleTransactionScreen',
  'SendMoney',
  'LoadMoney',
  'TransactionDetailViewScreen',
  'FavouriteTransactionScreen',
  'NearbyBusinnessMapScreen',
  'RedPacketScreen',
  'RedPacketHistoryScreen',
  'RedPacketDetailsScreen',
  'RedPacketInfoScreen',
  'RedPacketClaimScreen',
  'HelpDeskScreen',
  'SVGViewer',
  'SplashScreenV2',
  'IntroductionScreen',
  'IntroBannerScreen',
  'FullScreenCamera',
  'AllServicesScreen',
  'ServiceListScreen',
  'ServiceListScreenV2',
  'ForgotPINScreen',
  'FormScreenV2',
  'TransactionPINPolicyScreen',
  'TermsAndConditionScreen',
  'PrivacyPolicyScreen',
  'PasswordPolicyScreen',
  'SignUpScreen',
  'SignUpScreenV2',
  'SignUpScreenV3',
  'FormScreenNew',
  'FormScreenNewMMQR',
  'PreCheckFormScreen',
  'FAQsScreen',
  'LanguageScreen',
  'Scanner',
  'PreLanguageScreen',
  'PassbookScreen',
  'TransactionDetailScreen',
  'ForgotPasswordScreen',
  'PermissionManagerScreen',
  'NotificationScreen',
  'ResetSecurityQuestionScreen',
  'SupportScreen',
  'ChangeTransactionPINScreen',
  'ResetTransactionPinScreen',
  'CustomThemeScreen',
  'BankAccountListScreen',
  'ChangeLoginPasswordScreen',
  'OnBoardScreen',
  'UserOnBoardScreen',
  'ChangePINScreen',
  'CustomerUpdateKYCScreen',
  'ResetMPINScreen',
  'SpendingScreen',
  'WebviewScreen',
  'TavcardDashboardScreen',
  'PairTavcardScreen',
  'ManageUserScreen',
  'ServiceScreenV2',
  'MultipleSelection',
  /** Every component on one page, in development builds. */
  'KitScreen',
] as const

export type RouteName = (typeof names)[number]

/** Parameters as a configured route, a link or a push message brings them. */
export type LooseParams = Readonly<Record<string, unknown>>

/** What a screen takes, where more is known than that it is a record. Each screen adds its own. */
type KnownParams = {
  IntroBannerScreen: { screenName?: string; screenParams?: LooseParams }
  KitScreen: { page_id?: string }
  LoginScreen: { page_id?: string }
}

export type RouteParams = {
  [Name in RouteName]: Name extends keyof KnownParams ? Readonly<KnownParams[Name]> : LooseParams
}

export const isRouteName = (name: string): name is RouteName => (names as readonly string[]).includes(name)
