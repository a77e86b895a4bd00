import { SafeView } from '@/components/layout/SafeView'
import { ResultView } from '@/components/states/ResultView'
import { useText } from '@/localisation/strings'
import type { TranslationKey } from '@/localisation/strings'
import { reopen } from '@/navigation/navigator'

type Props = {
  says: TranslationKey
  next?: Readonly<{ level: string; firstForm: string }>
  onBack: () => void
}

/** Says that a person has been registered. Agents can start with the next one from here. */
export function Registered({ says, next, onBack }: Props) {
  const text = useText()
  const another = next && {
    title: text('kyc.onBoardNew', { level: next.level }),
    onPress: () => reopen(next.firstForm),
    testLabel: 'btnNewOnBoard',
  }
  return (
    <SafeView>
      <ResultView message={text(says)} onBackPress={onBack} more={another} />
    </SafeView>
  )
}
