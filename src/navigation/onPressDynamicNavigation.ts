import { Linking } from 'react-native'
import type { ServiceCategory, ServiceItem } from '@/core/records/services'
import { logger } from '@/core/log/logger'
import { getTitle, parseLocale } from '@/localisation/localised'
import { text } from '@/localisation/strings'
import { getAppName } from '@/platform/app/build'
import { findStoreUpdate } from '@/platform/app/storeUpdate'
import { isLocked } from '@/store/kycLock'
import { showAlert } from './overlays/alerts'
import { closeDrawer } from './drawer'
import { navigate, openDrawer, openRoute } from './navigator'
import { DialogTypes } from './overlays/overlayKinds'
import { showToast } from './overlays/toast'

type Catalogue = readonly ServiceCategory[] | undefined

async function updateApp() {
  const store = await findStoreUpdate()
  if (store) await Linking.openURL(store)
  else showToast(`${getAppName()} ${text('sidemenu.isUptoDate')}`)
}

const openCatalogue = (name: 'SearchScreen' | 'AllServicesScreen') => (item: ServiceItem, catalogue: Catalogue) =>
  navigate(name, { serviceCategoriesData: catalogue, title: item.title })

/** Commands that a menu item can name instead of a screen. */
const commands = new Map<string, (item: ServiceItem, catalogue: Catalogue) => void>([
  ['UpdateApp', () => void updateApp().catch((error) => logger('The app store does not answer', String(error)))],
  ['SearchScreen', openCatalogue('SearchScreen')],
  ['AllServicesScreen', openCatalogue('AllServicesScreen')],
  ['DrowerScreen', openDrawer],
])

function openScreen(screen: string, item: ServiceItem) {
  const { page_id, title, subTitle, children = [], externalId } = item
  const label = getTitle(title) || getTitle(item.name)
  openRoute(screen, {
    page_id,
    name: label,
    dataList: parseLocale(children),
    title: label,
    subTitle: getTitle(subTitle),
    externalId,
  })
}

/** Opens what the bank has configured for a service, menu item or banner. `catalogue` has the services for a search. */
export function onPressDynamicNavigation(item: ServiceItem, catalogue?: Catalogue) {
  const screen = item.screen_name ?? item.screenName
  if (isLocked(item.userKycLevel)) {
    void showAlert({ dialogType: DialogTypes.Failure, description: text('common.serviceNotavailable') })
  } else if (!screen) {
    showToast(text('common.temporaryUnavailable'))
  } else {
    if (screen === 'ServiceScreenV2') closeDrawer()
    const command = commands.get(screen.trim())
    if (command) command(item, catalogue)
    else openScreen(screen, item)
  }
}
