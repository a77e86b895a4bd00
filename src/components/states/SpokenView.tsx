import { View } from 'react-native'
import type { ViewProps } from 'react-native'
import { plainWords } from '@/core/text/markup'
import type { Wording } from '@/core/text/markup'
import { announceAlert } from '@/platform/screen/announce'
import { useSpoken } from '../layout/useSpoken'

type Props = ViewProps & {
  /** What screen readers say at once. They say the rest when the user reaches it. */
  words: Wording
}

/** An error, or an empty result, on the page itself. Screen readers say it as soon as it appears. */
export function SpokenView({ words, role = 'alert', ...rest }: Props) {
  useSpoken(plainWords(words), announceAlert)
  return <View role={role} {...rest} />
}
