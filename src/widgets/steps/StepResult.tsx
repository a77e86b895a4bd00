import { useIsFocused } from '@react-navigation/native'
import { useEffect } from 'react'
import { resultOf } from '@/banking/receipt/resultOf'
import { SafeView } from '@/components/layout/SafeView'
import { ResultView } from '@/components/states/ResultView'
import { CustomToolbar } from '@/components/toolbar/CustomToolbar'
import type { PageConfiguration } from '@/forms/page/types'
import { leaveTo } from '@/navigation/leaveTo'
import { goBack } from '@/navigation/navigator'

type Props = {
  page: PageConfiguration | undefined
  /** That it is done, unless given. */
  message: string
  /** Where the button leads. */
  route: string
  /** Until the screen closes by itself. */
  seconds: number
}

/** Says how a flow has ended, in its place. */
export function StepResult({ page, message, route, seconds }: Props) {
  // What has opened above it stays.
  const isFront = useIsFocused()
  useEffect(() => {
    if (!isFront) return
    const closing = setTimeout(goBack, 1000 * seconds)
    return () => clearTimeout(closing)
  }, [isFront, seconds])
  const usual = resultOf(undefined, { status: 'success', serviceName: '' })
  return (
    <SafeView>
      <CustomToolbar title={page?.page_title} description={page?.page_description} isBack />
      <ResultView message={message || usual.message} onBackPress={() => leaveTo(route)} />
    </SafeView>
  )
}
