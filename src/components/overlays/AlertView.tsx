import { ScrollView, View } from 'react-native'
import { plainWords } from '@/core/text/markup'
import { useText } from '@/localisation/strings'
import { Button } from '../buttons/Button'
import { TextView } from '../text/TextView'
import { useTheme } from '../theme'
import { alertContent } from './alertContent'
import { DialogPicture } from './DialogPicture'
import { SheetFrame } from './Frames'
import type { OverlayViewProps } from './OverlayView'

export function AlertView({ shows, close }: OverlayViewProps<'alert'>) {
  const { space } = useTheme()
  const { title, description, positiveText, negativeText, image } = alertContent(shows, useText())
  const wording = [title, description].filter(Boolean).join(' ')
  const words = [{ textAlign: 'center', marginBottom: space(2) } as const, shows.descriptionStyle]
  return (
    <SheetFrame role="alertdialog" aria-label={[plainWords(wording), shows.item].filter(Boolean).join(' ')}>
      <ScrollView style={{ flexGrow: 0 }}>
        <DialogPicture image={image} />
        {title && (
          <TextView isWording role="heading" kind="heading" weight="bold" style={words} testLabel="tvTitleAlert">
            {title}
          </TextView>
        )}
        {description && (
          <TextView isWording style={words} testLabel="tvDescriptionAlert">
            {description}
          </TextView>
        )}
        {!!shows.item && (
          <TextView weight="bold" style={words}>
            {shows.item}
          </TextView>
        )}
      </ScrollView>
      <View style={{ flexDirection: 'row', gap: space(2), paddingTop: space(2) }}>
        {negativeText && (
          <Button
            title={negativeText}
            variant="border"
            isSmall
            onPress={() => close('negative')}
            testLabel="btnNegativeText"
            style={{ flex: 1 }}
          />
        )}
        <Button
          title={positiveText}
          isSmall={!!negativeText}
          disabled={shows.positiveDisabled}
          onPress={() => close('positive')}
          testLabel="btnPositiveText"
          style={{ flex: 1 }}
        />
      </View>
    </SheetFrame>
  )
}
