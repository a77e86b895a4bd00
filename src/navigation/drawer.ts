import { AppConfig } from '@/platform/app/build'
import { getCurrentRoute } from './navigator'
import { createValue } from './overlays/value'

/** Whether the side menu is open. It stands beside the home screen only. */
export const drawer = createValue(false)

export const openDrawer = () => drawer.set(getCurrentRoute() === AppConfig.initialHomeRoute)
export const closeDrawer = () => drawer.set(false)
