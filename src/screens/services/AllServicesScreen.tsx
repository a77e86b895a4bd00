import { SafeView } from '@/components/layout/SafeView'
import { CustomToolbar } from '@/components/toolbar/CustomToolbar'
import { SearchButton } from '@/components/toolbar/toolbarButtons'
import { getTitle } from '@/localisation/localised'
import { navigate } from '@/navigation/navigator'
import { useParams } from '@/navigation/params'
import { CatalogueList } from './CatalogueList'

/** All services of the bank, with a button to search them. */
export function AllServicesScreen() {
  const { serviceCategoriesData, title } = useParams('AllServicesScreen')
  return (
    <SafeView>
      <CustomToolbar
        title={getTitle(title)}
        isBack
        rightMenuRenderChilds={
          <SearchButton isOpen={false} onPress={() => navigate('SearchScreen', { serviceCategoriesData })} />
        }
      />
      <CatalogueList categories={serviceCategoriesData} />
    </SafeView>
  )
}
