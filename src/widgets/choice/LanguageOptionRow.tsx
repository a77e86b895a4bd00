import { StyleSheet, View } from 'react-native'
import { images } from '@/assets/images'
import { LanguageFlag } from '@/components/pictures/LanguageFlag'
import { Picture } from '@/components/pictures/Picture'
import { TextView } from '@/components/text/TextView'
import { TouchableButton } from '@/components/buttons/TouchableButton'
import { useStyles, useTheme } from '@/components/theme'
import type { Theme } from '@/components/theme'
import { readText } from '@/core/values/readers'
import { findText } from '@/localisation/strings'
import type { LanguageEntry } from '@/store/languages'

const makeStyles = ({ icon, uiColors, radius, shadow, size, space }: Theme) =>
  StyleSheet.create({
    row: {
      flexDirection: 'row',
      alignItems: 'center',
      minHeight: size(60),
      marginBottom: space(2),
      paddingHorizontal: space(3),
      gap: space(2),
      borderWidth: 2,
      borderColor: 'transparent',
      borderRadius: radius.card,
      backgroundColor: uiColors.card,
      boxShadow: shadow.card,
    },
    current: { borderColor: uiColors.accent },
    name: { flex: 1 },
    tick: {
      width: icon.bar,
      height: icon.bar,
      borderRadius: icon.bar / 2,
      alignItems: 'center',
      justifyContent: 'center',
      backgroundColor: uiColors.accentBackground,
    },
  })

type Props = {
  language: LanguageEntry
  isPresent: boolean
  onPress: () => void
  /** Shows the flag, and not the bank's own name for the language. */
  hasFlag?: boolean
}

export function LanguageOptionRow({ language, isPresent, onPress, hasFlag = false }: Props) {
  const { icon, uiColors } = useTheme()
  const styles = useStyles(makeStyles)
  const { locale } = language
  const ownName = readText(language.name)
  const name = findText(`locale.${locale}`) ?? ownName ?? locale
  const hasOwnName = !hasFlag && ownName !== undefined && ownName !== name
  return (
    <TouchableButton
      role="radio"
      aria-checked={isPresent}
      label={hasOwnName ? `${name}, ${ownName}` : name}
      onPress={onPress}
      testLabel={`btnLanguage_${locale}`}
      style={[styles.row, isPresent && styles.current]}
    >
      {hasFlag && <LanguageFlag language={locale} />}
      <View style={styles.name}>
        <TextView isWording weight="semibold">
          {name}
        </TextView>
        {hasOwnName && (
          <TextView isWording kind="caption" color="textMuted">
            {ownName}
          </TextView>
        )}
      </View>
      {isPresent && (
        <View style={styles.tick}>
          <Picture source={images.IC_CHECKMARK} width={icon.row} height={icon.row} tint={uiColors.white} />
        </View>
      )}
    </TouchableButton>
  )
}
