import type { Switches } from '../switches.ts'

/** Fields that the app must encrypt. */
export const maskedFields = ['password', 'oldPassword', 'transactionPin', 'MSISDN']

/** A dialog after the login, for accounts with this KYC level. */
const statusDialog = (enabled: boolean, value: string, showMessage: string, screenName: string) => ({
  enabled,
  parameter: 'data.UserAccount[0].KycLevel',
  operator: 'eq',
  value,
  showMessage: { locale: { en: showMessage } },
  positiveButton: { enabled: true, label: { locale: { en: 'Update', mm: 'အပ်ဒိတ်' } }, screenName },
  negativeButton: { enabled: true, label: { locale: { en: 'Later', mm: 'နောက်မှ' } }, screenName: '' },
})

/** What the app reads at each start. */
export const siteSettings = ({ sessionTimeout, updatePolicy, statusDialogs, scansNationalScheme }: Switches) => ({
  currencyList: [
    { currencyCode: 'USD', decimalPlace: 2, isDefault: 0 },
    { currencyCode: 'Ks', decimalPlace: 2, isDefault: 1 },
  ],
  appConfig: {
    sessionTimeout,
    checkForUpdate: { ios: updatePolicy, android: updatePolicy },
    /** 0 lets a login reuse the account that the phone keeps. */
    getUserAccountApiAlways: 1,
    isManualRedirectMmqr: scansNationalScheme,
  },
  bffConfigModule: { maskRequestParam: maskedFields },
  extraOptions: {
    showTempAccDialog: statusDialog(
      statusDialogs,
      'TEMP',
      'Your account is not fully opened yet.',
      'CustomerUpdateKYCScreen?page_id=KYCUP',
    ),
    showUpdateKYCDialog: statusDialog(
      statusDialogs,
      'LKYC',
      'Please complete your details to use all services.',
      'ProfileScreenV2',
    ),
  },
})

const forEveryLogin = { occurance: '1' }

const notices: Readonly<Record<string, object>> = {
  text: {
    ...forEveryLogin,
    contentType: 0,
    title: { locale: { en: 'Safe with your PIN', mm: 'သင့် PIN ဖြင့် လုံခြုံပါသည်' } },
    content: { locale: { en: '<p>Nobody from the bank will <b>ever</b> ask for your PIN.</p>' } },
  },
  picture: {
    ...forEveryLogin,
    contentType: 1,
    image: '/images/CA_SPLASHSCREEN.jpg',
    redirect: { enabled: true, screenName: 'FormScreenNew?page_id=TOPUP' },
  },
}

/** The bank's notice of the day. Its picture is loaded from `address`, that of the bank. */
export function notification({ notice }: Switches, address: string) {
  const chosen = notices[notice]
  if (!chosen) return {}
  return 'image' in chosen ? { ...chosen, image: `${address}${String(chosen.image)}` } : chosen
}

/** The names of the user's details in the bank's answer. All screens read them. */
export const userParameterBinding = {
  fullname: 'FULL_NAME_IN_ENGLISH',
  mobile: 'MOBILE',
  photo: 'DISPLAY_PHOTOGRAPH',
  email: 'EMAIL_ID',
  viewUserProfilePageID: 'PROF1',
  screenName: 'ProfileScreenV2',
}
