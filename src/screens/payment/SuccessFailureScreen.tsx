import { ResultView } from '@/components/states/ResultView'
import { SafeView } from '@/components/layout/SafeView'
import { resultOf } from '@/banking/receipt/resultOf'
import { useBackPress } from '@/navigation/back'
import { returnsBelow, leaveResult } from '@/navigation/leaveResult'
import { useParams } from '@/navigation/params'

/** Shows the result of an action that has no receipt. */
export function SuccessFailureScreen() {
  const { status = 'success', message, reason, serviceName = '', image, ...next } = useParams('SuccessFailureScreen')
  const leave = () => leaveResult(status, next)
  useBackPress(leave)
  return (
    <SafeView>
      <ResultView
        status={status}
        message={message || resultOf(undefined, { status, serviceName }).message}
        reason={reason}
        image={image}
        onBackPress={leave}
        isToLast={returnsBelow(next)}
      />
    </SafeView>
  )
}
