/** What the app reads at each start. */
type SiteSetting = {
  currencyList: { currencyCode: string; decimalPlace: number; isDefault: 0 | 1 }[]
  appConfig: {
    /** Seconds without a touch until a login ends. */
    sessionTimeout: number
    /** 0 never asks for an app update, 1 offers it, 2 insists. */
    checkForUpdate: { ios: 0 | 1 | 2; android: 0 | 1 | 2 }
  }
  bffConfigModule: {
    /** Fields that must come encrypted. */
    maskRequestParam: string[]
  }
}

export const siteSetting: SiteSetting = {
  currencyList: [{ currencyCode: 'Ks', decimalPlace: 2, isDefault: 1 }],
  appConfig: {
    sessionTimeout: 300,
    checkForUpdate: { ios: 0, android: 0 },
  },
  bffConfigModule: {
    maskRequestParam: ['password', 'transactionPin', 'MSISDN'],
  },
}
