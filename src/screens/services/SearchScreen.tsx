import { useState } from 'react'
import { KeyboardAvoidingView } from '@/components/layout/KeyboardAvoidingView'
import { SafeView } from '@/components/layout/SafeView'
import { CustomToolbar } from '@/components/toolbar/CustomToolbar'
import { useBackPress } from '@/navigation/back'
import { useParams } from '@/navigation/params'
import { CatalogueList } from './CatalogueList'

/** Searches the bank's services. */
export function SearchScreen() {
  const { serviceCategoriesData } = useParams('SearchScreen')
  const [search, setSearch] = useState('')
  // The phone's back button first clears the search.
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
        <CatalogueList categories={serviceCategoriesData} search={search} />
      </KeyboardAvoidingView>
    </SafeView>
  )
}
