import { View } from 'react-native'
import { resolveIcon } from '@/assets/resolveIcon'
import { forCustomer } from '@/platform/app/build'
import { ConfiguredIcon } from './ConfiguredIcon'
import { PaperTheme, useTheme } from '../theme'

/** The flag of a language. Without one, it is a general icon, on white at night, too. */
export function LanguageFlag({ language }: { language: string }) {
  const { icon, uiColors } = useTheme()
  const side = icon.tile
  const flag = resolveIcon(language)
  if (flag) return <ConfiguredIcon icon={flag} width={side} height={side} />
  const disc = { width: side, height: side, borderRadius: side / 2, backgroundColor: uiColors.white }
  return (
    <View style={[disc, { alignItems: 'center', justifyContent: 'center' }]}>
      <PaperTheme isPaper>
        <ConfiguredIcon
          icon={{ svg: forCustomer('ic_language', 'ic_language_partner') }}
          width={icon.row}
          height={icon.row}
        />
      </PaperTheme>
    </View>
  )
}
