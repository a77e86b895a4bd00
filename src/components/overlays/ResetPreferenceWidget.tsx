import { StyleSheet } from 'react-native'
import { text, useText } from '@/localisation/strings'
import { confirm } from '@/navigation/overlays/alerts'
import { navigateReset } from '@/navigation/navigator'
import { closeOverlay, openOverlay } from '@/navigation/overlays/overlayStack'
import { createValue } from '@/navigation/value'
import { BuildOptions } from '@/platform/app/build'
import { AppCache } from '@/store/preferences'
import { ImageTextButton } from '../buttons/ImageTextButton'
import { TextView } from '../text/TextView'
import { Centre } from './Frames'
import { useInsets } from '../layout/useInsets'

/** How long the user can read that the app restarts, in milliseconds. */
const NOTICE_TIME = 2000

const Restarting = () => (
  <Centre>
    <TextView isWording kind="heading" weight="bold" color="white" testLabel="tvRestartingApp">
      {useText()('common.restartingApp')}
    </TextView>
  </Centre>
)

async function reset() {
  const isAgreed = await confirm({
    title: text('common.resetDialogTitle'),
    description: text('common.resetDialogMessage'),
    image: 'ic_dialog_warning',
    negativeText: text('common.cancel'),
  })
  if (!isAgreed) return
  const notice = openOverlay('panel', { content: createValue(<Restarting />), requestClose: () => {} })
  await new Promise((done) => setTimeout(done, NOTICE_TIME))
  if (notice) closeOverlay(notice.id)
  AppCache.reset()
  navigateReset('SplashScreen')
}

/** In test builds, a broom in the corner that resets all settings. */
export function ResetPreferenceWidget() {
  const spoken = useText()
  const { top } = useInsets()
  if (!BuildOptions.showResetData) return null
  return (
    <ImageTextButton
      label={spoken('common.resetDialogTitle')}
      icon="IC_BROOM"
      color="white"
      onPress={() => void reset()}
      style={[styles.corner, { top }]}
      testLabel="itbClearData"
    />
  )
}

const styles = StyleSheet.create({
  corner: { position: 'absolute', end: 0, justifyContent: 'center' },
})
