/** Every route that the bank, a push message or the app itself may name, whether its screen stands yet or not. */
export type RouteName =
  | 'SplashScreen'
  | 'DashboardScreen'
  | 'AppIntroScreen'
  | 'LoginScreen'
  | 'SearchScreen'
  | 'ActivateScreen'
  | 'SuccessFailureScreen'
  | 'DeviceActivateScreen'
  | 'MyQRCodeScreen'
  | 'ProfileDetailScreen'
  | 'ProfileScreenV2'
  | 'BankAccountDetailScreen'
  | 'ScheduleTransactionScreen'
  | 'SendMoney'
  | 'LoadMoney'
  | 'TransactionDetailViewScreen'
  | 'FavouriteTransactionScreen'
  | 'NearbyBusinnessMapScreen'
  | 'RedPacketScreen'
  | 'RedPacketHistoryScreen'
  | 'RedPacketDetailsScreen'
  | 'RedPacketInfoScreen'
  | 'RedPacketClaimScreen'
  | 'HelpDeskScreen'
  | 'SVGViewer'
  | 'SplashScreenV2'
  | 'IntroductionScreen'
  | 'IntroBannerScreen'
  | 'FullScreenCamera'
  | 'AllServicesScreen'
  | 'ServiceListScreen'
  | 'ServiceListScreenV2'
  | 'ForgotPINScreen'
  | 'FormScreenV2'
  | 'TransactionPINPolicyScreen'
  | 'TermsAndConditionScreen'
  | 'PrivacyPolicyScreen'
  | 'PasswordPolicyScreen'
  | 'SignUpScreen'
  | 'SignUpScreenV2'
  | 'SignUpScreenV3'
  | 'FormScreenNew'
  | 'FormScreenNewMMQR'
  | 'PreCheckFormScreen'
  | 'FAQsScreen'
  | 'LanguageScreen'
  | 'Scanner'
  | 'PreLanguageScreen'
  | 'PassbookScreen'
  | 'TransactionDetailScreen'
  | 'ForgotPasswordScreen'
  | 'PermissionManagerScreen'
  | 'NotificationScreen'
  | 'ResetSecurityQuestionScreen'
  | 'SupportScreen'
  | 'ChangeTransactionPINScreen'
  | 'ResetTransactionPinScreen'
  | 'CustomThemeScreen'
  | 'BankAccountListScreen'
  | 'ChangeLoginPasswordScreen'
  | 'OnBoardScreen'
  | 'UserOnBoardScreen'
  | 'ChangePINScreen'
  | 'CustomerUpdateKYCScreen'
  | 'ResetMPINScreen'
  | 'SpendingScreen'
  | 'WebviewScreen'
  | 'TavcardDashboardScreen'
  | 'PairTavcardScreen'
  | 'ManageUserScreen'
  | 'ServiceScreenV2'
  | 'MultipleSelection'
  /** Every component on one page, for those who build the app. */
  | 'KitScreen'

/** Parameters as a configured route, a link or a push message brings them. */
export type LooseParams = Readonly<Record<string, unknown>>

/** What follows a page that says how something has ended. */
export type AfterResult = Readonly<{
  /** Where it leads; home, unless given. */
  redirectScreen?: string
  /** The screen that opened the one before it. Some get the user back. */
  fromScreen?: string
  /** Has that screen load its data anew. */
  onRefresh?: () => void
  /** Without another way on, ends the login. */
  isLogout?: boolean
}>

/** For the list of records that `page_id` describes. */
type ReportParams = {
  page_id?: string
  /** In place of the page's own title. */
  title?: string
  /** One of `ReportComponentType`. Some pages have their own. */
  componentType?: string
  /** The list's first request. It also says whose list it is, and what is chosen in the filter. */
  request?: Readonly<{ request?: Readonly<{ data?: LooseParams }>; url?: string; methodType?: string }>
  /** "SpendingScreen" is gone back to; from everywhere else the way back leads home. */
  fromScreen?: string
}

type ReceiptParams = {
  /** The lines of one transaction, or one record. */
  response?: unknown
  /** Whose transaction it is; the user's own, unless given. */
  userIdentifier?: string
  page_id?: string
  /** That of the list. */
  componentType?: string
  /** One of `Receipt.Type`. */
  type?: number
}

/** What a screen takes, where more is known than that it is a record. Each screen adds its own. */
type KnownParams = {
  IntroBannerScreen: { screenName?: string; screenParams?: LooseParams }
  KitScreen: { page_id?: string }
  LoginScreen: { page_id?: string }
  PassbookScreen: ReportParams
  SuccessFailureScreen: AfterResult & {
    /** A name, number or word that `stateNameOf` knows; a success, unless given. */
    status?: unknown
    /** Unless given, the status and the name of the service say it. */
    message?: string
    serviceName?: string
    image?: string
  }
  /** All parameters can be shown on the page. */
  TransactionDetailScreen: LooseParams & { page_id?: string }
  TransactionDetailViewScreen: ReceiptParams
}

export type RouteParams = {
  [Name in RouteName]: Name extends keyof KnownParams ? Readonly<KnownParams[Name]> : LooseParams
}
