import { useState } from 'react'
import { KeyboardAvoidingView } from '@/components/layout/KeyboardAvoidingView'
import { SafeView } from '@/components/layout/SafeView'
import { CustomToolbar } from '@/components/toolbar/CustomToolbar'
import { useBackPress } from '@/navigation/back'
import { useParams } from '@/navigation/params'
import { CatalogueList } from './CatalogueList'

/** Finds a service by a word. */
export function SearchScreen() {
  const { serviceCategoriesData } = useParams('SearchScreen')
  const [search, setSearch] = useState('')
  // The phone's back button first brings back the whole list.
  useBackPress(search.trim() ? () => setSearch('') : undefined)
  return (
    <SafeView>
      <CustomToolbar
        isBack
        visibleSearch
        autoFocus
        isClear
        isCancel={false}
        searchText={search}
        onSearchText={setSearch}
      />
      <KeyboardAvoidingView>
        <CatalogueList given={serviceCategoriesData} search={search} />
      </KeyboardAvoidingView>
    </SafeView>
  )
}
