import { useEffect, useEffectEvent, useState } from 'react'
import { findSmsCode } from '@/core/text/smsCode'
import { listenForSms } from '@/platform/device/smsCode'

/**
 * Reads the OTP from a text message, if the system allows it. Call the returned function when the bank sends another
 * OTP. Without `onCode`, nothing is read.
 */
export function useSmsCode(maxLength: number | string | undefined, onCode?: (code: string) => void) {
  const [round, setRound] = useState(0)
  const isWanted = onCode !== undefined
  const take = useEffectEvent((message: string) => {
    const code = findSmsCode(message, maxLength)
    if (code) onCode?.(code)
    return code
  })
  useEffect(() => {
    if (!isWanted) return
    const stop = listenForSms((message) => take(message) && stop())
    return stop
  }, [isWanted, round])
  return () => setRound((last) => last + 1)
}
