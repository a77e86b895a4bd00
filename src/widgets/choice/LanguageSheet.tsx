import { ScrollView, StyleSheet, View } from 'react-native'
import { images } from '@/assets/images'
import { LanguageFlag } from '@/components/pictures/LanguageFlag'
import { Sheet } from '@/components/overlays/Frames'
import { Picture } from '@/components/pictures/Picture'
import { TextView } from '@/components/text/TextView'
import { TouchableButton } from '@/components/buttons/TouchableButton'
import { useStyles, useTheme } from '@/components/theme'
import type { Theme } from '@/components/theme'
import { findText, sameLanguage } from '@/localisation/strings'
import { offeredLanguages } from '@/store/languages'
import type { LanguageEntry } from '@/store/languages'
import { usePreference } from '@/store/preferences'

/** In one language only: whoever needs it can't read the present one. */
const TITLE = 'Choose your preferred language'

const makeStyles = ({ icon, inks, radius, shadow, size, space }: Theme) =>
  StyleSheet.create({
    title: { paddingVertical: space(3) },
    /** Wide enough for the shadows of its rows. */
    list: { flexGrow: 0, marginHorizontal: -space(2) },
    rows: { paddingHorizontal: space(2) },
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
      backgroundColor: inks.card,
      boxShadow: shadow.card,
    },
    present: { borderColor: inks.accent },
    name: { flex: 1 },
    tick: {
      width: icon.bar,
      height: icon.bar,
      borderRadius: icon.bar / 2,
      alignItems: 'center',
      justifyContent: 'center',
      backgroundColor: inks.ground,
    },
  })

type RowProps = { language: LanguageEntry; isPresent: boolean; onPress: () => void }

function LanguageOptionRow({ language: { locale }, isPresent, onPress }: RowProps) {
  const { icon, inks } = useTheme()
  const styles = useStyles(makeStyles)
  const name = findText(`locale.${locale}`) ?? locale
  return (
    <TouchableButton
      role="radio"
      aria-checked={isPresent}
      label={name}
      onPress={onPress}
      testLabel={`btnLanguage_${locale}`}
      style={[styles.row, isPresent && styles.present]}
    >
      <LanguageFlag language={locale} />
      <TextView isWording weight="semibold" style={styles.name}>
        {name}
      </TextView>
      {isPresent && (
        <View style={styles.tick}>
          <Picture source={images.IC_CHECKMARK} width={icon.row} height={icon.row} tint={inks.white} />
        </View>
      )}
    </TouchableButton>
  )
}

/** The languages that the bank offers. */
export function LanguageSheet({ close }: { close: (chosen?: LanguageEntry) => void }) {
  const styles = useStyles(makeStyles)
  const present = usePreference('KEY_Locale')
  return (
    <Sheet aria-label={TITLE} onPressOutside={() => close()}>
      <TextView kind="heading" weight="bold" role="heading" style={styles.title}>
        {TITLE}
      </TextView>
      <ScrollView role="radiogroup" aria-label={TITLE} style={styles.list} contentContainerStyle={styles.rows}>
        {offeredLanguages().map((language) => (
          <LanguageOptionRow
            key={language.locale}
            language={language}
            isPresent={sameLanguage(language.locale, present)}
            onPress={() => close(language)}
          />
        ))}
      </ScrollView>
    </Sheet>
  )
}
