import { useEffect, useState } from 'react'
import { TextView } from '@/components/text/TextView'
import { TouchableButton } from '@/components/buttons/TouchableButton'
import { useText } from '@/localisation/strings'

/** Formats seconds as "00:00:42". */
const clockText = (seconds: number) => new Date(1000 * seconds).toISOString().slice(11, 19)

type Props = {
  /** Seconds until the user can request another OTP. */
  timeout: number
  onPress: () => void
}

/** Requests another OTP. It is disabled for some time after each one. */
export function ResendCode({ timeout, onPress }: Props) {
  const text = useText()
  const [sent, setSent] = useState(Date.now)
  const [now, setNow] = useState(sent)
  const left = timeout - Math.floor((now - sent) / 1000)
  const isWaiting = left > 0
  useEffect(() => {
    if (!isWaiting) return
    const clock = setInterval(() => setNow(Date.now()), 1000)
    return () => clearInterval(clock)
  }, [isWaiting])

  const press = () => {
    onPress()
    setSent(Date.now())
    setNow(Date.now())
  }
  const color = isWaiting ? 'textDisabled' : 'accentText'
  return (
    <TouchableButton
      label={text('otp.resendOtp')}
      disabled={isWaiting}
      onPress={press}
      testLabel="btnResendOtp"
      style={{ alignItems: 'center', alignSelf: 'center' }}
    >
      <TextView isWording weight="bold" color={color} testLabel="tvResendOtp">
        {text('otp.resendOtp')}
      </TextView>
      {isWaiting && (
        <TextView kind="caption" color={color} testLabel="tvResendOtpTimer">
          {/* In the first second, the line is empty, but has its height. */}
          {left < timeout ? clockText(left) : ' '}
        </TextView>
      )}
    </TouchableButton>
  )
}
