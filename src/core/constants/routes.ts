/** How the app's own links begin. */
export const DeepLinkPrefix = 'reduvoviva://'

/**
 * Where a code's countdown runs.
 * @public
 */
export const timerScreen = { forgotPassword: 0, loginWith2FA: 1 } as const
