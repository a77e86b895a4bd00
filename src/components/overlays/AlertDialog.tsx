import type { ReactNode } from 'react'
import { View } from 'react-native'
import type { StyleProp, TextStyle, ViewStyle } from 'react-native'
import { isEmpty } from '@/core/values/validators'
import { useText } from '@/localisation/strings'
import { Button } from '../buttons/Button'
import { ImageTextButton } from '../buttons/ImageTextButton'
import { TextView } from '../text/TextView'
import { useTheme } from '../theme'
import { Centre } from './Frames'
import { OwnedOverlay } from './OwnedOverlay'
import { usePanelStyle } from './panel'

type PanelProps = {
  title: string
  titleStyle?: StyleProp<TextStyle>
  /** The close icon at the top, if any. */
  negativeButton?: { onPress: () => void }
  /** Its title is "common.submit" by default. */
  positiveButton?: { title?: string; onPress: () => void; disabled?: boolean }
  /** Shows a cancel button below the panel, which calls `requestClose`. */
  isCancelButton?: boolean
  /** Called for the phone's back button, the Escape key and the cancel button. */
  requestClose?: () => void
  backgroundStyle?: StyleProp<ViewStyle>
  childrenContainerStyle?: StyleProp<ViewStyle>
  children?: ReactNode
}

function Panel({ title, negativeButton, positiveButton, ...rest }: PanelProps) {
  const { icon, space } = useTheme()
  const text = useText()
  const close = { label: text('common.cancel'), icon: 'IC_CANCEL', iconSize: icon.row } as const
  return (
    <Centre aria-label={title}>
      <View style={[usePanelStyle(), { padding: space(3) }, rest.backgroundStyle]}>
        {negativeButton && (
          <ImageTextButton {...close} onPress={negativeButton.onPress} testLabel="itbCancelAlert" style={closeStyle} />
        )}
        <TextView
          isWording
          role="heading"
          kind="heading"
          weight="bold"
          testLabel="tvAlertTitle"
          style={[{ textAlign: 'center', paddingBottom: space(2) }, rest.titleStyle]}
        >
          {title}
        </TextView>
        <View style={[{ flexShrink: 1 }, rest.childrenContainerStyle]}>{rest.children}</View>
        {positiveButton && (
          <Button
            title={isEmpty(positiveButton.title) ? text('common.submit') : positiveButton.title}
            isRound
            onPress={positiveButton.onPress}
            disabled={positiveButton.disabled}
            testLabel="btnAlertPositiveTitle"
            style={{ marginTop: space(3) }}
          />
        )}
      </View>
      {rest.isCancelButton && (
        <ImageTextButton {...close} onPress={() => rest.requestClose?.()} testLabel="btnAlertCancel" />
      )}
    </Centre>
  )
}

const closeStyle = { alignSelf: 'flex-end', justifyContent: 'center' } as const

/** A panel over the whole app, open while `visible` is true. */
export function AlertDialog({ visible, ...panel }: PanelProps & { visible: boolean }) {
  if (!visible) return null
  return (
    <OwnedOverlay requestClose={panel.requestClose}>
      <Panel {...panel} />
    </OwnedOverlay>
  )
}
