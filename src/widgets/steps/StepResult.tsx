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
  /** If empty, the usual message about success is shown. */
  message: string
  /** The route that the button opens. */
  route: string
  /** After this time, the screen closes automatically. */
  seconds: number
}

/** Shows the result of a flow in place of its form. */
export function StepResult({ page, message, route, seconds }: Props) {
  // Wait while another screen is in front, since `goBack` would close that one.
  const isFocused = useIsFocused()
  useEffect(() => {
    if (!isFocused) return
    const closing = setTimeout(goBack, 1000 * seconds)
    return () => clearTimeout(closing)
  }, [isFocused, seconds])
  const result = resultOf(undefined, { status: 'success', serviceName: '' })
  return (
    <SafeView>
      <CustomToolbar title={page?.page_title} description={page?.page_description} isBack />
      <ResultView message={message || result.message} onBackPress={() => leaveTo(route)} />
    </SafeView>
  )
}
