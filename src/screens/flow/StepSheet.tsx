import type { ReactNode } from 'react'
import { ScrollView, StyleSheet, View } from 'react-native'
import { ImageTextButton } from '@/components/buttons/ImageTextButton'
import { KeyboardAvoidingView } from '@/components/layout/KeyboardAvoidingView'
import { SheetFrame } from '@/components/overlays/Frames'
import { Picture } from '@/components/pictures/Picture'
import { TextView } from '@/components/text/TextView'
import { useStyles } from '@/components/theme'
import type { Theme } from '@/components/theme'
import { useText } from '@/localisation/strings'
import { useScreenTitle } from '@/navigation/params'
import { titleRef } from '@/platform/screen/readerFocus'

const makeStyles = ({ radius, space }: Theme) =>
  StyleSheet.create({
    picture: {
      ...StyleSheet.absoluteFill,
      overflow: 'hidden',
      borderTopStartRadius: radius.sheet,
      borderTopEndRadius: radius.sheet,
    },
    head: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between', marginBottom: space(1) },
    title: { flex: 1 },
    /** As wide as the sheet, so that cards keep their shadows. */
    scroll: { flexGrow: 0, marginHorizontal: -space(4) },
    fields: { paddingHorizontal: space(4) },
  })

type Props = {
  title: string
  /** The minimum height of the fields. */
  height?: number
  /** Address of a picture behind the fields. */
  image?: string
  onClose: () => void
  children: ReactNode
}

/** A step in a sheet over the screen below. Its fields scroll if they don't fit. */
export function StepSheet({ title, height, image, onClose, children }: Props) {
  const styles = useStyles(makeStyles)
  const text = useText()
  useScreenTitle(title)
  return (
    <KeyboardAvoidingView>
      <SheetFrame aria-label={title} onPressOutside={onClose}>
        {image !== undefined && (
          <View style={styles.picture}>
            <Picture source={image} width="100%" height="100%" fit="cover" />
          </View>
        )}
        <View style={styles.head}>
          <TextView ref={titleRef} isWording kind="heading" weight="bold" role="heading" style={styles.title}>
            {title}
          </TextView>
          <ImageTextButton
            icon="IC_CLOSE_BORDER"
            label={text('common.cancel')}
            onPress={onClose}
            testLabel="itbClose"
          />
        </View>
        <ScrollView
          showsVerticalScrollIndicator={false}
          keyboardShouldPersistTaps="handled"
          style={styles.scroll}
          contentContainerStyle={[styles.fields, { minHeight: height }]}
        >
          {children}
        </ScrollView>
      </SheetFrame>
    </KeyboardAvoidingView>
  )
}
