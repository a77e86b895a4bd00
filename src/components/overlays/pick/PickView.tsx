import { StyleSheet, View } from 'react-native'
import { useText } from '@/localisation/strings'
import { ImageTextButton } from '../../buttons/ImageTextButton'
import { KeyboardAvoidingView } from '../../layout/KeyboardAvoidingView'
import { TextView } from '../../text/TextView'
import { SheetFrame } from '../Frames'
import { useTheme } from '../../theme'
import type { OverlayViewProps } from '../OverlayView'
import { BesideField } from './BesideField'
import { PickList } from './PickList'

/** The list for all choices in the app. */
export function PickView(props: OverlayViewProps<'pick'>) {
  const { title, place } = props.shows
  const text = useText()
  const { icon, space, touch } = useTheme()
  if (place) return <BesideField {...props} field={place} />
  return (
    <KeyboardAvoidingView>
      <SheetFrame aria-label={title}>
        <View style={[styles.head, { paddingTop: space(1), paddingBottom: space(2) }]}>
          <TextView
            isWording
            role="heading"
            kind="heading"
            weight="bold"
            style={styles.title}
            testLabel="tvDialogTitle"
          >
            {title}
          </TextView>
          <ImageTextButton
            isVertical
            icon="IC_CLOSE_BORDER"
            color="textMuted"
            label={text('common.cancel')}
            onPress={() => props.close()}
            // The button needs no more space than its icon, although its touch area is larger.
            style={{ margin: (icon.row - touch) / 2 }}
          />
        </View>
        <PickList shows={props.shows} onPick={props.close} />
      </SheetFrame>
    </KeyboardAvoidingView>
  )
}

const styles = StyleSheet.create({
  // Draws the ring round the focused button over the content below.
  head: { zIndex: 1, flexDirection: 'row', alignItems: 'center' },
  title: { flex: 1 },
})
