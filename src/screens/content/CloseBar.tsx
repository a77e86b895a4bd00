import { StyleSheet, View } from 'react-native'
import { images } from '@/assets/images'
import { Picture } from '@/components/pictures/Picture'
import { TextView } from '@/components/text/TextView'
import { TouchableButton } from '@/components/buttons/TouchableButton'
import { useStyles, useTheme } from '@/components/theme'
import type { Theme } from '@/components/theme'
import { useText } from '@/localisation/strings'
import { goBack } from '@/navigation/navigator'

const makeStyles = ({ uiColors, space, touch }: Theme) =>
  StyleSheet.create({
    bar: { alignItems: 'flex-end', padding: space(1), backgroundColor: uiColors.white },
    pill: {
      flexDirection: 'row',
      alignItems: 'center',
      gap: space(1),
      paddingHorizontal: space(2),
      borderRadius: touch / 2,
      backgroundColor: 'rgba(0, 0, 0, 0.7)',
    },
  })

/** Replaces the toolbar above a page that has its own header. */
export function CloseBar() {
  const { icon, uiColors } = useTheme()
  const styles = useStyles(makeStyles)
  const text = useText()
  return (
    <View style={styles.bar}>
      <TouchableButton label={text('common.close')} onPress={goBack} style={styles.pill}>
        <Picture source={images.IC_CLOSE_BORDER} width={icon.row} height={icon.row} tint={uiColors.white} />
        <TextView isWording weight="semibold" color="white">
          {text('common.close')}
        </TextView>
      </TouchableButton>
    </View>
  )
}
