import { getScreenAndParams } from '@/core/records/configured'
import type { ConfiguredText } from '@/core/values/convert'

type Data = Readonly<Record<string, unknown>>

/**
 * What the next screen gets to know of an open record. Nothing, if that is the list of accounts: it hands on whatever it
 * is given with the account that is picked there, which is another one.
 */
export const handOn = (route: ConfiguredText, record: Data = {}): Data =>
  getScreenAndParams(route).screenName.split('.')[0] === 'BankAccountListScreen' ? {} : record
