import { useState } from 'react'
import { images } from '@/assets/images'
import { LanguageFlag } from '@/components/pictures/LanguageFlag'
import { OwnedOverlay } from '@/components/overlays/OwnedOverlay'
import { Picture } from '@/components/pictures/Picture'
import { TouchableButton } from '@/components/buttons/TouchableButton'
import { useTheme } from '@/components/theme'
import type { UiColor } from '@/core/theme/uiColors'
import { text, useText } from '@/localisation/strings'
import { showAlert } from '@/navigation/overlays/alerts'
import { DialogTypes } from '@/navigation/overlays/overlayKinds'
import { applyLanguage } from '@/store/languages'
import type { LanguageEntry } from '@/store/languages'
import { AppCache, usePreference } from '@/store/preferences'
import { LanguageSheet } from './LanguageSheet'

async function choose(language: LanguageEntry) {
  if (language.locale === AppCache.get('KEY_Locale')) return
  if (await applyLanguage(language, { beforeLogin: true })) return
  void showAlert({ dialogType: DialogTypes.Failure, description: text('common.somethingWentWrong') })
}

/** The flag of the current language. A press opens the list of languages. */
export function LanguageDropDown({ color = 'accentText' }: { color?: UiColor }) {
  const { icon, uiColors, space } = useTheme()
  const label = useText()('languages.changeLanguage')
  const [isOpen, setOpen] = useState(false)
  const close = (chosen?: LanguageEntry) => {
    setOpen(false)
    if (chosen) void choose(chosen)
  }
  return (
    <TouchableButton
      label={label}
      aria-haspopup="dialog"
      onPress={() => setOpen(true)}
      testLabel="btnLanguage"
      style={{ flexDirection: 'row', alignItems: 'center', gap: space(1) }}
    >
      <LanguageFlag language={usePreference('KEY_Locale')} />
      <Picture source={images.ic_white_down_arrow} width={icon.bar} height={icon.bar} tint={uiColors[color]} />
      {isOpen && (
        <OwnedOverlay requestClose={close}>
          <LanguageSheet close={close} />
        </OwnedOverlay>
      )}
    </TouchableButton>
  )
}
