// Most screens, which the start doesn't need. Browsers load them as a separate script.

export { AppIntroScreen } from '@/screens/firstRun/AppIntroScreen'
export { IntroductionScreen } from '@/screens/firstRun/IntroductionScreen'
export { SplashScreenV2 } from '@/screens/firstRun/SplashScreenV2'
export { FullScreenCamera } from '@/screens/camera/FullScreenCamera'
export { MultipleSelection } from '@/screens/choice/MultipleSelection'
export {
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
export { PairTavcardScreen } from '@/screens/card/PairTavcardScreen'
export { TavcardDashboardScreen } from '@/screens/card/TavcardDashboardScreen'
export { ContentScreen } from '@/screens/content/ContentScreen'
export { CustomThemeScreen } from '@/screens/content/CustomThemeScreen'
export { FAQsScreen } from '@/screens/content/FAQsScreen'
export { LanguageScreen } from '@/screens/content/LanguageScreen'
export { MyQRCodeScreen } from '@/screens/codes/MyQRCodeScreen'
export { Scanner } from '@/screens/codes/Scanner'
export { PermissionManagerScreen } from '@/screens/content/PermissionManagerScreen'
export { SVGViewer } from '@/screens/content/SVGViewer'
export { HelpDeskScreen, WebviewScreen } from '@/screens/content/webScreens'
export { NearbyBusinnessMapScreen } from '@/screens/nearby/NearbyBusinnessMapScreen'
export { ServiceScreenV2 } from '@/screens/flow/ServiceScreenV2'
export { DashboardScreen } from '@/screens/home/DashboardScreen'
export { KitScreen } from '@/screens/kit/KitScreen'
export { CustomerUpdateKYCScreen, SignUpScreen, SignUpScreenV2, SignUpScreenV3 } from '@/screens/onboarding/stepScreens'
export { OnBoardScreen } from '@/screens/onboarding/OnBoardScreen'
export { ProfileDetailScreen } from '@/screens/onboarding/ProfileDetailScreen'
export { ProfileScreenV2 } from '@/screens/onboarding/ProfileScreenV2'
export { UserOnBoardScreen } from '@/screens/onboarding/UserOnBoardScreen'
export { FormScreenNew, FormScreenNewMMQR } from '@/screens/payment/FormScreenNew'
export { SuccessFailureScreen } from '@/screens/payment/SuccessFailureScreen'
export { BankAccountDetailScreen } from '@/screens/records/BankAccountDetailScreen'
export { FormScreenV2 } from '@/screens/records/FormScreenV2'
export { BankAccountListScreen } from '@/screens/reports/BankAccountListScreen'
export { FavouriteTransactionScreen } from '@/screens/reports/FavouriteTransactionScreen'
export { NotificationScreen } from '@/screens/reports/NotificationScreen'
export { RedPacketClaimScreen } from '@/screens/redPacket/RedPacketClaimScreen'
export { RedPacketDetailsScreen } from '@/screens/redPacket/RedPacketDetailsScreen'
export { RedPacketHistoryScreen } from '@/screens/redPacket/RedPacketHistoryScreen'
export { RedPacketInfoScreen } from '@/screens/redPacket/RedPacketInfoScreen'
export { RedPacketScreen } from '@/screens/redPacket/RedPacketScreen'
export { ManageUserScreen } from '@/screens/reports/ManageUserScreen'
export { PassbookScreen } from '@/screens/reports/PassbookScreen'
export { ScheduleTransactionScreen } from '@/screens/reports/ScheduleTransactionScreen'
export { TransactionDetailScreen } from '@/screens/transaction/TransactionDetailScreen'
export { TransactionDetailViewScreen } from '@/screens/transaction/TransactionDetailViewScreen'
export { AllServicesScreen } from '@/screens/services/AllServicesScreen'
export { LoadMoney, SendMoney } from '@/screens/services/MoneyWaysScreen'
export { SearchScreen } from '@/screens/services/SearchScreen'
export { PreCheckFormScreen } from '@/screens/services/check/PreCheckFormScreen'
export { ServiceListScreen } from '@/screens/services/ServiceListScreen'
export { ServiceListScreenV2 } from '@/screens/services/vouchers/ServiceListScreenV2'
export { SpendingScreen } from '@/screens/spending/SpendingScreen'
export { LoginScreen } from '@/screens/login/LoginScreen'
