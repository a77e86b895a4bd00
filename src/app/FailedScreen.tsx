import { CouldNotLoad } from '@/components/states/CouldNotLoad'
import { CustomToolbar } from '@/components/toolbar/CustomToolbar'
import { SafeView } from '@/components/layout/SafeView'
import { useText } from '@/localisation/strings'
import { useBackPress } from '@/navigation/back'
import { goHome } from '@/navigation/navigator'

type Props = {
  /** Whether there is a screen to go back to. */
  isBack: boolean
  /** The screen has sent a change, which the bank may have carried out. The user must not send it again. */
  hasChanged: boolean
  onRetry: () => void
}

/** Replaces a screen that failed to render. */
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
