import type { ReactNode } from 'react'
import { ScrollView, StyleSheet, View } from 'react-native'
import { KeyboardAvoidingView } from '@/components/layout/KeyboardAvoidingView'
import { SafeView } from '@/components/layout/SafeView'
import { useStyles, useTheme } from '@/components/theme'
import type { Theme } from '@/components/theme'
import { LanguageDropDown } from '@/widgets/choice/LanguageDropDown'
import { BrandMark } from './BrandMark'
import { Register } from './Register'

const makeStyles = ({ uiColors, radius, shadow, size, space, touch }: Theme) =>
  StyleSheet.create({
    screen: { backgroundColor: uiColors.accentBackground, overflow: 'hidden' },
    mark: { position: 'absolute', bottom: -size(177), end: -size(100), opacity: 0.07 },
    page: { flexGrow: 1, paddingHorizontal: space(4), paddingBottom: space(4) },
    /** Moves the card a little down on tall screens. */
    spacer: { flexGrow: 1, maxHeight: size(26) },
    /** As high without the dropdown, so that the card doesn't move when the page has loaded. */
    languages: {
      alignItems: 'flex-end',
      minHeight: touch + 2 * space(3),
      marginEnd: -space(1),
      paddingVertical: space(3),
    },
    card: {
      marginTop: size(45),
      padding: space(4),
      paddingTop: size(55),
      borderRadius: radius.sheet,
      backgroundColor: uiColors.card,
      boxShadow: shadow.floating,
    },
    sign: {
      position: 'absolute',
      start: space(4),
      top: -size(45),
      width: size(90),
      height: size(90),
      borderRadius: size(45),
      borderWidth: size(4),
      borderColor: uiColors.white,
      alignItems: 'center',
      justifyContent: 'center',
      backgroundColor: uiColors.accentBackground,
      boxShadow: shadow.button,
    },
  })

type Props = {
  /** Whether the user can choose the language above the card. */
  hasLanguages?: boolean
  children: ReactNode
}

/** The first page of a login, on the brand's colour. */
export function FirstStep({ hasLanguages, children }: Props) {
  const { uiColors, size } = useTheme()
  const styles = useStyles(makeStyles)
  return (
    <SafeView style={styles.screen}>
      <View style={styles.mark}>
        <BrandMark side={size(367)} colour={uiColors.white} />
      </View>
      <KeyboardAvoidingView>
        <ScrollView
          showsVerticalScrollIndicator={false}
          keyboardShouldPersistTaps="handled"
          contentContainerStyle={styles.page}
        >
          <View style={styles.spacer} />
          <View style={styles.languages}>{hasLanguages && <LanguageDropDown color="white" />}</View>
          <View style={styles.card}>
            <View style={styles.sign}>
              <BrandMark side={size(50)} colour={uiColors.white} />
            </View>
            {children}
          </View>
          <Register />
        </ScrollView>
      </KeyboardAvoidingView>
    </SafeView>
  )
}
