import { getValueUsingKey } from '@/core/values/paths'
import { readMembers, readRecord, readText } from '@/core/values/readers'
import type { Read } from '@/core/values/readers'
import { isRecord } from '@/core/values/objects'
import { parseResponse } from '@/forms/page/parseResponse'
import type { PageConfiguration, SavedData } from '@/forms/page/types'
import { withoutRecurrence } from '@/forms/page/withoutRecurrence'
import { getFlowConfiguration } from './getFlowConfiguration'
import type { PaymentFlags } from './getFlowConfiguration'
import { readOnLoadAPICall } from './onLoadCall'
import type { OnLoadAPICall } from './onLoadCall'

/** The calls that send and check the OTP. Without `generate_url`, the submit makes the bank send it. */
const otpCallShape = {
  generate_url: readText,
  generate_method: readText,
  /** Without it, the submit sends the OTP to the bank. */
  verify_url: readText,
  verify_method: readText,
  resend_url: readText,
  resend_method: readText,
}
type OtpCalls = Read<typeof otpCallShape>

const configured = {
  page_class: readText,
  authentication_configuration: readRecord(otpCallShape),
  onLoadAPICall: readOnLoadAPICall,
}

/** A page of the bank on which the user pays, in the user's language. */
export type PaymentPage = PageConfiguration &
  Readonly<{
    page_class?: string
    flow: PaymentFlags
    otpCalls: OtpCalls
    /** The form for the OTP. */
    otpPage: PageConfiguration
    /** The form beside the scanner. Its names and paths tell which fields a scanned QR code fills. */
    scanForm: PageConfiguration
    onLoadAPICall?: OnLoadAPICall
    /** The widgets above the form, for `WidgetsComponent`. */
    widgets?: unknown
    /** As the bank has written them, with the texts in the user's language. Empty if the page has none. */
    receipt_configuration: SavedData
    confirm_configuration: SavedData
  }>

const recordIn = (page: SavedData, name: string): SavedData => {
  const value = page[name]
  return isRecord(value) ? value : {}
}

/** Reads from a page, which comes from `usePage`, what a payment needs beside the form. */
export function toPaymentPage(page: PageConfiguration): PaymentPage {
  const { page_class, authentication_configuration: otpCalls = {}, onLoadAPICall: call } = readMembers(configured, page)
  return {
    ...page,
    page_field_configuration: withoutRecurrence(page.page_field_configuration),
    page_class,
    flow: getFlowConfiguration(page),
    otpCalls,
    otpPage: parseResponse(recordIn(page, 'authentication_configuration')),
    scanForm: parseResponse(recordIn(page, 'qr_code_configuration')),
    onLoadAPICall: call,
    receipt_configuration: recordIn(page, 'receipt_configuration'),
    confirm_configuration: recordIn(page, 'confirm_configuration'),
  }
}

/** The calls that send the OTP for deleting a saved record. */
const deletionCalls = (deletion: unknown) =>
  readRecord(otpCallShape)(getValueUsingKey('authentication_configuration', deletion))

/** Whether the record can be deleted here. Without an OTP for that, the bank would take the deletion for a change. */
export const canDelete = ({ flow }: PaymentPage, deletion: unknown) =>
  flow.isOTP && deletionCalls(deletion)?.generate_url !== undefined

/** Returns the page for deleting a saved record. `deletion` may configure other calls that send the OTP. */
export function forDeletion(page: PaymentPage, deletion: unknown): PaymentPage {
  const own = deletionCalls(deletion)
  if (!own) return page
  const { verify_url, verify_method } = page.otpCalls
  return { ...page, otpCalls: { ...own, verify_url, verify_method } }
}
