import { useEffect, useEffectEvent, useState } from 'react'
import type { ReactNode } from 'react'
import { View } from 'react-native'
import type { StyleProp, TextStyle, ViewStyle } from 'react-native'
import { isEmpty } from '../../core/validators'
import { useText } from '../../localisation/strings'
import { closeOverlay, openOverlay } from '../../navigation/overlays'
import { createValue } from '../../navigation/value'
import { Button } from '../Button'
import { ImageTextButton } from '../ImageTextButton'
import { TextView } from '../TextView'
import { useTheme } from '../theme'
import { Centre } from './Frames'
import { usePanelStyle } from './panel'

type PanelProps = {
  title: string
  titleStyle?: StyleProp<TextStyle>
  /** The close icon at the top; without it there is none. */
  negativeButton?: { onPress: () => void }
  /** "common.submit", unless it has a title. */
  positiveButton?: { title?: string; onPress: () => void; disabled?: boolean }
  /** Draws a cancel button under the panel, which asks to close. */
  isCancelButton?: boolean
  /** The phone's back button, the Escape key or the cancel button. */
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

/**
 * A panel over the whole app, open as long as its owner says so. It is drawn beside all screens: of the contexts round
 * its owner, only those of the whole app reach its children.
 */
export function AlertDialog({ visible, ...panel }: PanelProps & { visible: boolean }) {
  const [content] = useState(() => createValue<ReactNode>(null))
  const requestClose = useEffectEvent(() => panel.requestClose?.())
  useEffect(() => {
    if (visible) content.set(<Panel {...panel} />)
  })
  useEffect(() => {
    if (!visible) return
    const opened = openOverlay('panel', { content, requestClose: () => requestClose() })
    return () => opened && closeOverlay(opened.id)
  }, [visible, content])
  return null
}
