import { useState } from 'react'
import { View } from 'react-native'
import { TabMenuHeader } from '@/components/tabs/TabMenuHeader'
import { useTheme } from '@/components/theme'
import { readServiceItems } from '@/core/records/services'
import type { ServiceItem } from '@/core/records/services'
import { enabledSorted } from '@/core/values/sortArray'
import { getTitle } from '@/localisation/localised'
import type { Body } from './drawerLayout'
import { MenuEntry } from './MenuEntry'
import { SideMenuWalletList } from './SideMenuWalletList'

type EntriesProps = {
  content: unknown
  /** Which of the two is visible if an entry has both. */
  label: 'title' | 'name'
}

const labelOf = ({ title, name }: ServiceItem, first: EntriesProps['label']) =>
  first === 'title' ? getTitle(title) || getTitle(name) : getTitle(name) || getTitle(title)

function MenuEntries({ content, label }: EntriesProps) {
  const { space } = useTheme()
  return (
    <View style={{ gap: space(1), paddingHorizontal: space(4) }}>
      {enabledSorted(readServiceItems(content), 'display_order').map((entry, index) => (
        <MenuEntry key={index} entry={entry} name={labelOf(entry, label)} />
      ))}
    </View>
  )
}

/** One list of entries, or several lists in tabs. */
export function SideMenuBody({ component_type = 'listmenu', content, options }: Body) {
  const [position, setPosition] = useState(0)
  const { space } = useTheme()
  if (component_type === 'listmenu') {
    return (
      <View style={{ paddingTop: space(4) }}>
        <MenuEntries content={content} label="title" />
      </View>
    )
  }
  const tabs = enabledSorted(options?.tabs, 'display_order')
  // After a change of the configuration, the menu may have fewer tabs.
  const current = tabs[position] ? position : 0
  const { tab_type, content: ofTab } = tabs[current] ?? {}
  return (
    <>
      {component_type === 'tabmenu' && tabs.length > 0 && (
        <TabMenuHeader titles={tabs.map(({ name = '' }) => name)} position={current} onTitlePress={setPosition} />
      )}
      {tab_type === 'menu' && <MenuEntries content={ofTab} label="name" />}
      {tab_type === 'walletList' && <SideMenuWalletList key={current} content={ofTab} />}
    </>
  )
}
