import { Linking } from 'react-native'
import { isValidForLinking } from '@/core/text/links'
import { logger } from '@/core/log/logger'
import { socialSite } from '../app/build'

/** Calls, mails and maps leave every page for their apps. Pages that the app itself wrote have web links outside only. */
export const leavesApp = (address: string, isOwnPage: boolean) =>
  isValidForLinking(address, socialSite) || (isOwnPage && /^https?:/i.test(address))

/**
 * A web view that tries to follow any other link, such as one to a shop of apps, loses its page for the failure. Pages
 * that the app itself wrote stand at a file's address on iPhones.
 */
export const canFollow = (address: string, isOwnPage: boolean) =>
  /^(https?|about|blob|data):/i.test(address) || (isOwnPage && /^file:/i.test(address))

export function openOutside(address: string) {
  Linking.openURL(address).catch((error) => logger('The address can not be opened', error))
}
