import { logger } from '@/core/log/logger'
import { isObjectEmpty } from '@/core/values/objects'
import { readData, readText } from '@/core/values/readers'
import { ECC } from '@/platform/storage/ecc'
import { AppCache } from './preferences'

/** 1, "1" and true mean on. */
const isOn = (flag: unknown) => Number(flag) === 1

/** The bank may push each of these settings. */
export const cipherSettings = () => ({
  opensAnswers: AppCache.get('ECC_ENABLE') && AppCache.get('ECC_ENABLE_RESPONSE'),
  isSigned: AppCache.get('DIGITAL_SIGNATURE_ENABLE'),
  requestSplitter: AppCache.get('ECC_SPLITTER_REQUEST'),
  responseSplitter: AppCache.get('ECC_SPLITTER_RESPONSE'),
})

/**
 * Applies the cipher's settings and key, for a bank that sends them in one record. Today's bank pushes single settings
 * instead. The misspelt names are the bank's.
 * @public
 */
export function initClient(settings: Readonly<Record<string, unknown>> | null | undefined) {
  if (!settings || isObjectEmpty(settings)) return
  const { requestSplitter, responseSplitter } = cipherSettings()
  AppCache.set({
    DIGITAL_SIGNATURE_ENABLE: isOn(settings.digitalSign),
    ECC_SPLITTER_REQUEST: readText(settings.requestSplitter) ?? requestSplitter,
    ECC_SPLITTER_RESPONSE: readText(settings.responseSplitter) ?? responseSplitter,
    ECC_ENABLE_REQUEST: isOn(settings.requestEncryptionryption),
    ECC_ENABLE_RESPONSE: isOn(settings.responseEncryptionryption),
    // Off until the phone has accepted the key.
    ECC_ENABLE: false,
  })
  const { X, Y } = readData(settings.clientKey) ?? {}
  const [x, y] = [readText(X), readText(Y)]
  if (!isOn(settings.status) || !x || !y) return
  ECC.initClient(x, y, (error, result) => {
    AppCache.set({ ECC_ENABLE: !!result })
    logger('ECC init: ', result || error)
  })
}
