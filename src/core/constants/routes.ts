/** Start of the app's own links. */
export const DeepLinkPrefix = 'reduvoviva://'

/**
 * Screens with a countdown for an OTP.
 * @public
 */
export const timerScreen = { forgotPassword: 0, loginWith2FA: 1 } as const
