import { expect, test } from 'vitest'
import { fromSiteSettings } from './fromSiteSettings'
import { AppCache } from './preferences'

const currency = (currencyCode: string | undefined, isDefault: unknown, decimalPlace = 2) => ({
  currencyCode,
  decimalPlace,
  isDefault,
})
const ofSite = (siteSetting: object) => ({ siteSetting })
const binding = (userParameterBinding: unknown) => ({
  drawer: { layout_data: { page_field_configuration: { header_field_configuration: { userParameterBinding } } } },
})

test.each<[string, unknown, object]>([
  ['nothing', undefined, {}],
  ['no site settings', { siteSetting: null }, {}],
  ['empty site settings', ofSite({ appConfig: {} }), { KEY_MASK_REQUEST_PARAM: undefined }],
  [
    'several default currencies',
    ofSite({ currencyList: [currency('USD', 1), currency('Ks', '1', 0), currency('EUR', 0)] }),
    { Key_CurrecyCode: 'Ks', Key_Precision: 0, KEY_MASK_REQUEST_PARAM: undefined },
  ],
  [
    'a default currency marked with true',
    ofSite({ currencyList: [currency('Ks', true, 0), currency('EUR', false)] }),
    { Key_CurrecyCode: 'Ks', Key_Precision: 0, KEY_MASK_REQUEST_PARAM: undefined },
  ],
  ['no default currency', ofSite({ currencyList: [currency('USD', 0)] }), { KEY_MASK_REQUEST_PARAM: undefined }],
  [
    'the app',
    ofSite({
      appConfig: { sessionTimeout: 120, checkForUpdate: { ios: 2, android: 1 }, getUserAccountApiAlways: false },
      bffConfigModule: { maskRequestParam: ['password'] },
    }),
    {
      KEY_Session_Timeout: 120,
      KEY_CHECK_FOR_APP_UPDATE: 1,
      KEY_GET_USER_ACCOUNT_ALWAYS: 0,
      KEY_MASK_REQUEST_PARAM: ['password'],
    },
  ],
  [
    'dialogs, one of them empty',
    ofSite({ extraOptions: { showTempAccDialog: {}, showUpdateKYCDialog: { enabled: true } } }),
    { KEY_UPDATE_KYC_DIALOG: { enabled: true }, KEY_MASK_REQUEST_PARAM: undefined },
  ],
  ['names of profile fields', binding({ fullname: 'NAME' }), { KEY_USER_BINDING_FIELDS: { fullname: 'NAME' } }],
  ['a blank text in place of the names', binding(' '), {}],
])('%s: only values that the bank sends change a setting', (_what, data, expected) => {
  expect(fromSiteSettings(data, 'android')).toStrictEqual(expected)
})

test.each([
  [
    ['transactionPin', 'mpin'],
    ['transactionPin', 'mpin'],
  ],
  ['transactionPin', ['transactionPin']],
  ['transactionPin, mpin', ['transactionPin', 'mpin']],
  [[], []],
  [undefined, []],
  [[''], ['password']],
  [{ name: 'transactionPin' }, ['password']],
])('with %j from the bank, the masked fields are %j', (maskRequestParam, masked) => {
  AppCache.set({ KEY_MASK_REQUEST_PARAM: ['password'] })
  AppCache.set(fromSiteSettings(ofSite({ bffConfigModule: { maskRequestParam } })))
  expect(AppCache.get('KEY_MASK_REQUEST_PARAM')).toEqual(masked)
})

test('each operating system has its own update policy', () => {
  const data = ofSite({ appConfig: { checkForUpdate: { ios: 2, android: 1 } } })
  expect(fromSiteSettings(data, 'ios')).toMatchObject({ KEY_CHECK_FOR_APP_UPDATE: 2 })
})
