import { CouldNotLoad } from '@/components/states/CouldNotLoad'
import { CustomToolbar } from '@/components/toolbar/CustomToolbar'
import { SafeView } from '@/components/layout/SafeView'
import { useText } from '@/localisation/strings'
import { useBackPress } from '@/navigation/back'
import { goHome } from '@/navigation/navigator'

type Props = {
  /** Whether there is a screen to go back to. */
  isBack: boolean
  /** What it has sent may have been done. Nobody must do it twice. */
  hasChanged: boolean
  onRetry: () => void
}

/** Stands in place of a screen that can't be drawn. */
export function FailedScreen({ isBack, hasChanged, onRetry }: Props) {
  const text = useText()
  useBackPress(hasChanged ? goHome : undefined)
  return (
    <SafeView>
      <CustomToolbar isBack={isBack} onBackPress={hasChanged ? goHome : undefined} />
      {hasChanged ? (
        <CouldNotLoad reason={text('common.sentNotShown')} label={text('lbl.backToHome')} onRetry={goHome} />
      ) : (
        <CouldNotLoad onRetry={onRetry} />
      )}
    </SafeView>
  )
}
