import { getValueUsingKey } from '@/core/values/paths'
import { readAny, readFlag, readList, readRecord, readText } from '@/core/values/readers'
import type { Read, Reader, Shape } from '@/core/values/readers'
import { forCustomer } from '@/platform/app/build'

type ReadFromPage<Value> = (page: unknown) => Value

/** Reads a flag at this path. */
const flag =
  (path: string, fallback = false): ReadFromPage<boolean> =>
  (page) =>
    readFlag(getValueUsingKey(path, page)) ?? fallback

/** Reads a record of this shape at this path. */
const record =
  <Members extends Shape>(path: string, shape: Members): ReadFromPage<Read<Members>> =>
  (page) =>
    readRecord(shape)(getValueUsingKey(path, page)) ?? ({} as Read<Members>)

const switchWithUrl = { enabled: readFlag, url: readText }

/** Reads a record, or a flag in its place that enables it. */
const flagOrRecord =
  <Members extends Shape>(path: string, shape: Members): ReadFromPage<Read<Members & typeof switchWithUrl>> =>
  (page) => {
    const value = getValueUsingKey(path, page)
    const configured = typeof value === 'boolean' ? { enabled: value } : value
    return record('given', { ...switchWithUrl, ...shape })({ given: configured })
  }

/** Some pages write "0" for false. */
const readSwitch: Reader<boolean> = (value) => (value === '0' ? false : readFlag(value))

const neverEnabled: ReadFromPage<Read<typeof switchWithUrl>> = () => ({})

/** The flags by which a page configures its payment, each with its path. */
const flags = {
  isDialog: flag('flow_configuration.isConfirm.isDialog'),
  isPage: flag('flow_configuration.isConfirm.isPage'),
  confirmDialog: record('flow_configuration.confirmDialog', { enabled: readFlag, message: readText }),
  progressDialog: record('flow_configuration.progressDialog', { enabled: readFlag, message: readText }),
  isOTP: flag('flow_configuration.authentication.isOTP'),
  is2FA: flag('flow_configuration.authentication.is2FA'),
  displayOTPAfterSubmit: flag('flow_configuration.displayOTPAfterSubmit'),
  isDirectOtpScreen: flag('flow_configuration.isDirectOtpScreen'),
  isDirectReceipt: flag('flow_configuration.isDirectReceipt'),
  deductAmount: flag('flow_configuration.deductAmount', true),
  isQRPositive: flag('flow_configuration.isQRPositive'),
  switchMobile: flag('flow_configuration.switchMobile'),
  wallets: record('flow_configuration.wallets', {
    enabled: readFlag,
    list: readList(readRecord({ field: readText, value: readAny, externalId: readText })),
  }),
  isQRReceipt: (page: unknown) => getValueUsingKey('flow_configuration.isQRReceipt', page) === true,
  isPaymentGateway: record('flow_configuration.isPaymentGateway', { enabled: readFlag, redirectUrlFrom: readText }),
  isBalanceCheck: flag('isBalanceCheck'),

  isQRCode: flag('qr_code_configuration.isQRCode'),
  isNFC: flagOrRecord('qr_code_configuration.isNFC', {}),
  showFlash: flag('qr_code_configuration.showFlash'),
  QRCodeFromGallary: flag('qr_code_configuration.QRCodeFromGallary'),
  showGenerateQRCode: record('qr_code_configuration.showGenerateQRCode', switchWithUrl),
  showRequestMoney: record('qr_code_configuration.showRequestMoney', switchWithUrl),
  isExternalCashIN: forCustomer(neverEnabled, record('qr_code_configuration.isExternalCashIN', switchWithUrl)),
  decodeQRCode: flagOrRecord('qr_code_configuration.decodeQRCode', {
    enabled: readSwitch,
    method: readText,
    request: readList(readRecord({ key: readText, value: readAny, isFromResponse: readFlag })),
  }),
}

/** All flags of a page. Those that the page leaves out have their default. */
export type PaymentFlags = { readonly [Name in keyof typeof flags]: ReturnType<(typeof flags)[Name]> }

/** Reads all flags of a page. */
export const getFlowConfiguration = (page: unknown) =>
  Object.fromEntries(Object.entries(flags).map(([name, read]) => [name, read(page)])) as PaymentFlags
