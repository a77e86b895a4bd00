/** Routes that turn with a tablet. */
export const AllOrientations: readonly string[] = [
  'SplashScreen',
  'AppIntroScreen',
  'LanguageFreshScreen',
  'LoginNormalScreen',
  'ForgotPasswordComponent',
  'SignUpNormal',
  'MainScreen',
]

/** Routes on which inactivity ends nothing and a push message waits. */
export const IgnoreSessionRoutes: readonly string[] = [
  'SplashScreen',
  'AppIntroScreen',
  'LoginScreen',
  'SignUpScreen',
  'ForgotPINScreen',
  'ForgotPasswordScreen',
  'ActivateScreen',
]

export const DeepLinkPrefix = 'reduvoviva://'

export const timerScreen = { forgotPassword: 0, loginWith2FA: 1 } as const
