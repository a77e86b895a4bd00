import { getScreenAndParams } from '@/core/records/configured'
import type { ConfiguredText } from '@/core/values/convert'

type Data = Readonly<Record<string, unknown>>

/**
 * The values of an open record for the next screen. Empty for the list of accounts: that passes them on with the
 * account that the user chooses there, and they belong to another one.
 */
export const valuesForNextScreen = (route: ConfiguredText, record: Data = {}): Data =>
  getScreenAndParams(route).screenName.split('.')[0] === 'BankAccountListScreen' ? {} : record
