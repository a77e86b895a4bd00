import { ScrollView } from 'react-native'
import { formatBytes } from '@/core/text/formats'
import { useText } from '@/localisation/strings'
import { useValue } from '@/navigation/value'
import { Button } from '../buttons/Button'
import { TextView } from '../text/TextView'
import { useTheme } from '../theme'
import { DialogPicture } from './DialogPicture'
import { SheetFrame } from './Frames'
import type { OverlayViewProps } from './OverlayView'

/** Shows the progress of an update. The user can only leave it by the restart at the end. */
export function UpdateSheet({ shows, close }: OverlayViewProps<'update'>) {
  const { space } = useTheme()
  const text = useText()
  const { title, isDownloading, isOver, receivedBytes, totalBytes } = useValue(shows.progress)
  const centred = { textAlign: 'center', marginBottom: space(2) } as const
  return (
    <SheetFrame aria-label={text(title)}>
      <ScrollView style={{ flexGrow: 0 }}>
        <DialogPicture image="ic_dialog_force_update" />
        <TextView
          isWording
          role="heading"
          aria-live="polite"
          kind="heading"
          weight="bold"
          style={centred}
          testLabel="tvTitleAlert"
        >
          {text(title)}
        </TextView>
        <TextView isWording style={centred} testLabel="tvDescriptionAlert">
          {text('common.codePushWhatUpdate') + shows.description}
        </TextView>
        {isDownloading && (
          <TextView color="textMuted" style={centred} testLabel="tvDescriptionDownload">
            {`Downloading: ${formatBytes(receivedBytes)} / ${formatBytes(totalBytes)}`}
          </TextView>
        )}
      </ScrollView>
      {isOver && (
        <Button
          title={text('common.codePushRestartApp')}
          onPress={() => close()}
          testLabel="btnPositiveText"
          style={{ marginTop: space(2) }}
        />
      )}
    </SheetFrame>
  )
}
