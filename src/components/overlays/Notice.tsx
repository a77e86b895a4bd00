import { useState } from 'react'
import { ScrollView, View } from 'react-native'
import { dialogs } from '@/assets/images'
import { isEmpty } from '@/core/values/validators'
import { useText } from '@/localisation/strings'
import { isTextNotice } from '@/navigation/notice'
import { forCustomer } from '@/platform/app/build'
import { useAppWindow } from '@/platform/screen/appWindow'
import { Button } from '../buttons/Button'
import { HtmlText } from '../text/HtmlText'
import { ImageTextButton } from '../buttons/ImageTextButton'
import { Picture } from '../pictures/Picture'
import { TextView } from '../text/TextView'
import { TouchableButton } from '../buttons/TouchableButton'
import { useTheme } from '../theme'
import { Centre } from './Frames'
import type { OverlayViewProps } from './OverlayView'

type Props = OverlayViewProps<'notice'>

function CloseButton({ close }: Pick<Props, 'close'>) {
  const { icon } = useTheme()
  return (
    <ImageTextButton
      label={useText()('common.cancel')}
      icon={forCustomer('ic_close_ca', 'ic_close_pa')}
      iconSize={icon.tile}
      onPress={() => close()}
      style={{ justifyContent: 'center' }}
    />
  )
}

function TextNotice({ shows, close }: Props) {
  const { uiColors, radius, size, space } = useTheme()
  const window = useAppWindow()
  const text = useText()
  const picture = Math.min(size(125), window.height * 0.2)
  return (
    <>
      <View
        style={{
          width: Math.min(window.width * 0.9, 600),
          maxHeight: window.height * 0.7,
          marginTop: picture / 2,
          padding: space(4),
          paddingTop: picture / 2 + space(2),
          gap: space(3),
          borderRadius: radius.sheet,
          backgroundColor: uiColors.background,
        }}
      >
        <View
          testID="itbModalImage"
          style={{ position: 'absolute', top: -picture / 2, start: 0, end: 0, alignItems: 'center' }}
        >
          <Picture source={dialogs.ic_dialog_header} width={picture} height={picture} />
        </View>
        <TextView isWording role="heading" kind="heading" weight="bold" style={{ textAlign: 'center' }}>
          {shows.title}
        </TextView>
        {!isEmpty(shows.content) && (
          <ScrollView style={{ flexGrow: 0 }}>
            <HtmlText html={shows.content} weight="semibold" />
          </ScrollView>
        )}
        <Button
          title={text('common.inAppDialog.understood')}
          allCaps={false}
          onPress={() => close()}
          testLabel="btnV1Submit"
        />
      </View>
      <CloseButton close={close} />
    </>
  )
}

function PictureNotice({ shows, close, name }: Props & { name: string }) {
  const { space } = useTheme()
  const window = useAppWindow()
  const room = { width: window.width * 0.9, height: window.height * 0.8 }
  const [shape, setShape] = useState(room)
  const scale = Math.min(room.width / shape.width, room.height / shape.height)
  // The size of the drawn picture, so that the close button is in its corner.
  const size = { width: shape.width * scale, height: shape.height * scale }
  const picture = <Picture source={shows.image ?? ''} {...size} onLoad={setShape} testLabel="itbInAppNotifications" />
  return (
    <View style={size}>
      {shows.redirect?.enabled ? (
        <TouchableButton label={name} onPress={() => close('opened')}>
          {picture}
        </TouchableButton>
      ) : (
        picture
      )}
      <View style={{ position: 'absolute', top: 0, end: 0, padding: space(1) }}>
        <CloseButton close={close} />
      </View>
    </View>
  )
}

/** A notice of the bank after the login: a text, or a picture that may open a screen. */
export function Notice(props: Props) {
  const text = useText()
  const name = props.shows.title || text('common.inAppDialog.title')
  return (
    <Centre aria-label={name}>
      {isTextNotice(props.shows) ? <TextNotice {...props} /> : <PictureNotice {...props} name={name} />}
    </Centre>
  )
}
