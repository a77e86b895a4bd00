import { useMemo } from 'react'
import { getValueUsingKey } from '@/core/values/paths'
import { readAny, readFlag, readList, readRecord, readText } from '@/core/values/readers'
import type { Read } from '@/core/values/readers'
import { readServiceItems } from '@/core/records/services'
import { parseLocale } from '@/localisation/localised'
import { useText } from '@/localisation/strings'
import { useSiteSettings } from '@/store/siteSettings'

const line = readRecord({ enabled: readFlag, alignment: readText })

const badge = {
  /** Compared without conversion: the number 1 isn't equal to the text "1". */
  value: readAny,
  label: readText,
  icon: readText,
  className: readText,
  /** The route that a tap opens. */
  screen_name: readText,
}

const badges = {
  enabled: readFlag,
  /** A path in the bank's answer with the account. */
  responseParam: readText,
  mapping: readList(readRecord(badge)),
}
export type Badges = Read<typeof badges>

const section = {
  isShowQrCode: readFlag,
  avatarWithName: readRecord({
    enabled: readFlag,
    isShowAvatar: readFlag,
    isShowMobile: readFlag,
    isShowBalance: readFlag,
    displayAsMask: readRecord({ enabled: readFlag, lastCharacters: readText, maskChar: readText }),
  }),
  version: line,
  logout: line,
  showBadges: readRecord(badges),
}
export type MenuSection = Read<typeof section>

const tab = {
  name: readText,
  /** "menu" or "walletList". */
  tab_type: readText,
  enabled: readAny,
  display_order: readText,
  /** Entries, or what the list of wallets needs. */
  content: readAny,
}
const body = {
  /** "listmenu", unless given, or "tabmenu". */
  component_type: readText,
  content: readServiceItems,
  options: readRecord({ tabs: readList(readRecord(tab)) }),
}
export type Body = Read<typeof body>

const readLayout = readRecord({
  header_field_configuration: readRecord(section),
  body_field_configuration: readRecord(body),
  footer_field_configuration: readRecord(section),
})

const PATH = 'data.drawer.layout_data.page_field_configuration'

/** The bank's configuration of the side menu, in the user's language. */
export function useDrawerLayout() {
  const { answer, status } = useSiteSettings()
  const text = useText()
  // `text` changes with the language.
  // oxlint-disable-next-line react-hooks/exhaustive-deps
  const layout = useMemo(() => readLayout(parseLocale(getValueUsingKey(PATH, answer))) ?? {}, [answer, text])
  return { layout, status }
}
