export const DeepLinkPrefix = 'reduvoviva://'

export const timerScreen = { forgotPassword: 0, loginWith2FA: 1 } as const
