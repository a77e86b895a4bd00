import { View } from 'react-native'
import type { ViewProps } from 'react-native'
import { plainWords } from '@/core/text/markup'
import type { Wording } from '@/core/text/markup'
import { sayWhatIsNew } from '@/platform/screen/announce'
import { useSpoken } from '../layout/useSpoken'

type Props = ViewProps & {
  /** What the user has to know of it; the rest is heard where it stands. */
  words: Wording
}

/** What has gone wrong, or what wasn't found, on the page itself. A screen reader says it as soon as it comes up. */
export function SpokenView({ words, role = 'alert', ...rest }: Props) {
  useSpoken(plainWords(words), sayWhatIsNew)
  return <View role={role} {...rest} />
}
