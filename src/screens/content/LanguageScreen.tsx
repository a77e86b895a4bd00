import { useRoute } from '@react-navigation/native'
import { useEffect, useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { Button } from '@/components/buttons/Button'
import { CustomToolbar } from '@/components/toolbar/CustomToolbar'
import { LoadedView } from '@/components/states/LoadedView'
import { PageFoot } from '@/components/layout/PageFoot'
import { SafeView } from '@/components/layout/SafeView'
import { ScrollPage } from '@/components/layout/ScrollPage'
import { useStyles } from '@/components/theme'
import type { Theme } from '@/components/theme'
import { getValueUsingKey } from '@/core/values/paths'
import { parseArray } from '@/core/values/objects'
import { sameLanguage, text, useText } from '@/localisation/strings'
import { confirmChange } from '@/navigation/consent'
import { leaveToFirst } from '@/navigation/leaveTo'
import { useLoaded } from '@/navigation/loading/useLoaded'
import { isOpen } from '@/navigation/navigator'
import { withProgress } from '@/navigation/overlays/progress'
import { showFailure } from '@/navigation/overlays/showFailure'
import { validateResponse } from '@/navigation/session'
import type { ApiResponse } from '@/network/types'
import { moveFocus } from '@/platform/screen/moveFocus'
import { useAccount } from '@/store/account'
import {
  applyLanguage,
  hasTextsIn,
  completeLanguages,
  isLanguage,
  saveAccountLanguage,
  useOfferedLanguages,
} from '@/store/languages'
import type { LanguageEntry } from '@/store/languages'
import { AppCache, usePreference } from '@/store/preferences'
import { isInside } from '@/store/session'
import { LanguageOptionRow } from '@/widgets/choice/LanguageOptionRow'

const makeStyles = ({ space }: Theme) =>
  StyleSheet.create({
    fill: { flex: 1 },
    rows: { paddingHorizontal: space(4), paddingVertical: space(1) },
  })

/** The languages that the bank offers now, in the app's order. */
function languagesIn(answer: ApiResponse | undefined, offered: readonly LanguageEntry[]) {
  const active = parseArray(getValueUsingKey('data.language', answer)).filter(isLanguage)
  return offered.flatMap(({ locale }) => active.find((entry) => entry.locale === locale) ?? [])
}

const confirmLanguage = () =>
  confirmChange({
    description: text('language.change_language_message'),
    positiveText: text('common.yes'),
    negativeText: text('common.no'),
  })

/** Also the screen of `PreLanguageScreen`. A language that is chosen before the login is sent to the bank with the login. */
export function LanguageScreen() {
  const { params = {} } = useRoute()
  const loaded = useLoaded('GET_LANGUAGES')
  useEffect(() => void completeLanguages(), [])
  const { reload: reloadAccount } = useAccount()
  const current = usePreference('KEY_Locale')
  const [chosen, setChosen] = useState(current)
  const styles = useStyles(makeStyles)
  const text = useText()
  const languages = languagesIn(loaded.answer, useOfferedLanguages())

  async function submit() {
    const language = languages.find(({ locale }) => sameLanguage(locale, chosen))
    if (!language) return
    if (!hasTextsIn(chosen)) return showFailure('common.somethingWentWrong')
    // Read before the questions and requests below, since the login may end meanwhile.
    const isLoggedIn = isInside()
    if (isLoggedIn) {
      if (!(await confirmLanguage())) return
      const answer = await withProgress(saveAccountLanguage(AppCache.get('LOGINUSERNAME'), language.locale))
      // If the login has ended, another user may be here now. The next login applies the account's language.
      if (!isOpen(params) || !validateResponse(answer)) return
    }
    await applyLanguage(language, { beforeLogin: !isLoggedIn })
    // Addresses of the bank's pages contain values of the account, such as its language.
    if (isLoggedIn) void reloadAccount()
    leaveToFirst()
  }

  return (
    <SafeView>
      <CustomToolbar title={text('languages.changeLanguage')} isBack />
      <ScrollPage
        style={styles.fill}
        foot={
          <PageFoot>
            <Button
              title={text('common.submit')}
              disabled={sameLanguage(chosen, current)}
              onPress={() => void submit()}
            />
          </PageFoot>
        }
      >
        <LoadedView {...loaded} isEmpty={languages.length === 0}>
          <View
            role="radiogroup"
            aria-label={text('languages.changeLanguage')}
            onKeyDown={moveFocus}
            style={styles.rows}
          >
            {languages.map((language) => (
              <LanguageOptionRow
                key={language.locale}
                language={language}
                isPresent={sameLanguage(language.locale, chosen)}
                onPress={() => setChosen(language.locale)}
              />
            ))}
          </View>
        </LoadedView>
      </ScrollPage>
    </SafeView>
  )
}
