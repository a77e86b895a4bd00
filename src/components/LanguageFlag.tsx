import { resolveIcon } from '../assets/resolveIcon'
import { forCustomer } from '../platform/build'
import { ConfiguredIcon } from './ConfiguredIcon'
import { useTheme } from './theme'

type Props = {
  language: string
  /** For the sign of languages without a flag. */
  isOnAccent?: boolean
}

export function LanguageFlag({ language, isOnAccent }: Props) {
  const side = useTheme().icon.tile
  const icon = resolveIcon(language) ?? { svg: forCustomer('ic_language', 'ic_language_partner') }
  return <ConfiguredIcon icon={icon} width={side} height={side} isWhiteColor={isOnAccent} />
}
