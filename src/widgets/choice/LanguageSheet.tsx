import { ScrollView, StyleSheet } from 'react-native'
import { SheetFrame } from '@/components/overlays/Frames'
import { TextView } from '@/components/text/TextView'
import { useStyles } from '@/components/theme'
import type { Theme } from '@/components/theme'
import { sameLanguage } from '@/localisation/strings'
import { useOfferedLanguages } from '@/store/languages'
import type { LanguageEntry } from '@/store/languages'
import { usePreference } from '@/store/preferences'
import { LanguageOptionRow } from './LanguageOptionRow'

/** Not translated, since users who need this sheet may be unable to read the current language. */
const TITLE = 'Choose your preferred language'

const makeStyles = ({ space }: Theme) =>
  StyleSheet.create({
    title: { paddingVertical: space(3) },
    /** Wider than its rows, so that their shadows aren't cut off. */
    list: { flexGrow: 0, marginHorizontal: -space(2) },
    rows: { paddingHorizontal: space(2) },
  })

/** The languages that the bank offers. */
export function LanguageSheet({ close }: { close: (chosen?: LanguageEntry) => void }) {
  const styles = useStyles(makeStyles)
  const languages = useOfferedLanguages()
  const current = usePreference('KEY_Locale')
  return (
    <SheetFrame aria-label={TITLE} onPressOutside={() => close()}>
      <TextView kind="heading" weight="bold" role="heading" style={styles.title}>
        {TITLE}
      </TextView>
      <ScrollView role="radiogroup" aria-label={TITLE} style={styles.list} contentContainerStyle={styles.rows}>
        {languages.map((language) => (
          <LanguageOptionRow
            key={language.locale}
            hasFlag
            language={language}
            isPresent={sameLanguage(language.locale, current)}
            onPress={() => close(language)}
          />
        ))}
      </ScrollView>
    </SheetFrame>
  )
}
