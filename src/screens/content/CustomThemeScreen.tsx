import { useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { images } from '@/assets/images'
import { Button } from '@/components/buttons/Button'
import { CustomToolbar } from '@/components/toolbar/CustomToolbar'
import { Picture } from '@/components/pictures/Picture'
import { PageFoot } from '@/components/layout/PageFoot'
import { ScrollPage } from '@/components/layout/ScrollPage'
import { SafeView } from '@/components/layout/SafeView'
import { TextView } from '@/components/text/TextView'
import { TouchableButton } from '@/components/buttons/TouchableButton'
import { useStyles, useTheme } from '@/components/theme'
import type { Theme } from '@/components/theme'
import { hasBankAccent } from '@/core/theme/themeColors'
import { useText } from '@/localisation/strings'
import { goBack } from '@/navigation/navigator'
import { moveFocus } from '@/platform/screen/moveFocus'
import { AppCache, usePreference } from '@/store/preferences'
import { accentChoices, modes } from './themeChoices'

const makeStyles = ({ size, space }: Theme) =>
  StyleSheet.create({
    fill: { flex: 1 },
    page: { paddingHorizontal: space(4), paddingVertical: space(2), gap: space(3) },
    modes: { flexDirection: 'row', justifyContent: 'space-evenly' },
    mode: { alignItems: 'center', gap: space(2) },
    badge: { position: 'absolute', bottom: space(2), alignSelf: 'center' },
    accents: { flexDirection: 'row', justifyContent: 'center', gap: size(15), marginTop: space(1) },
  })

/** The user chooses light or dark mode and the accent colour. "Submit" applies them. */
export function CustomThemeScreen() {
  const saved = { mode: usePreference('KEY_Theme'), accent: usePreference('KEY_ThemeType') }
  const [picked, setPicked] = useState(saved)
  const isAccentFixed = hasBankAccent(usePreference('KEY_THEME_JSON'))
  const { icon, size } = useTheme()
  const styles = useStyles(makeStyles)
  const text = useText()
  const { previews } = accentChoices.find(({ value }) => value === picked.accent) ?? accentChoices[0]

  const submit = () => {
    AppCache.set({ KEY_Theme: picked.mode, KEY_ThemeType: picked.accent })
    goBack()
  }

  return (
    <SafeView>
      <CustomToolbar title={text('common.changeAppTheme')} isBack />
      <ScrollPage
        style={styles.fill}
        contentContainerStyle={styles.page}
        foot={
          <PageFoot>
            <Button title={text('common.submit')} onPress={submit} />
          </PageFoot>
        }
      >
        <View role="radiogroup" aria-label={text('common.changeAppTheme')} onKeyDown={moveFocus} style={styles.modes}>
          {modes.map(({ value, name }) => {
            const isPicked = value === picked.mode
            return (
              <TouchableButton
                key={value}
                role="radio"
                aria-checked={isPicked}
                label={text(name)}
                onPress={() => setPicked({ ...picked, mode: value })}
                style={styles.mode}
              >
                <View>
                  <Picture source={previews[value]} width={size(125)} height={size(275)} />
                  {isPicked && (
                    <View style={styles.badge}>
                      <Picture source={images.IC_VERIFIED} width={icon.tile} height={icon.tile} />
                    </View>
                  )}
                </View>
                <TextView isWording weight={isPicked ? 'bold' : 'regular'}>
                  {text(name)}
                </TextView>
              </TouchableButton>
            )
          })}
        </View>
        {!isAccentFixed && (
          <View>
            <TextView isWording kind="caption" color="textMuted">
              {text('common.accentColors')}
            </TextView>
            <View
              role="radiogroup"
              aria-label={text('common.accentColors')}
              onKeyDown={moveFocus}
              style={styles.accents}
            >
              {accentChoices.map(({ value, name, swatch }) => {
                const isPicked = value === picked.accent
                return (
                  <TouchableButton
                    key={value}
                    role="radio"
                    aria-checked={isPicked}
                    label={text(name)}
                    onPress={() => setPicked({ ...picked, accent: value })}
                  >
                    <Picture source={isPicked ? swatch.picked : swatch.other} width={size(50)} height={size(50)} />
                  </TouchableButton>
                )
              })}
            </View>
          </View>
        )}
      </ScrollPage>
    </SafeView>
  )
}
