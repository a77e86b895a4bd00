import { Linking } from 'react-native'
import { isValidForLinking } from '@/core/text/links'
import { logger } from '@/core/log/logger'
import { socialSite } from '../app/build'

/** Links to phone numbers, mails and maps open their apps. On the app's own pages, web links open in the browser, too. */
export const leavesApp = (address: string, isOwnPage: boolean) =>
  isValidForLinking(address, socialSite) || (isOwnPage && /^https?:/i.test(address))

/**
 * If a web view tries to follow any other link, such as one to an app store, an error replaces its page. On iPhones,
 * the app's own pages have a file's address.
 */
export const canFollow = (address: string, isOwnPage: boolean) =>
  /^(https?|about|blob|data):/i.test(address) || (isOwnPage && /^file:/i.test(address))

export function openOutside(address: string) {
  Linking.openURL(address).catch((error) => logger('The address can not be opened', error))
}
