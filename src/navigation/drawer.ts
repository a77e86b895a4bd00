import { DrawerActions } from '@react-navigation/native'
import { AppConfig } from '../platform/build'
import { getCurrentRoute, navigationRef } from './navigator'

/** The side menu stands beside the home screen only. */
const tell = (action: ReturnType<typeof DrawerActions.openDrawer | typeof DrawerActions.closeDrawer>) => {
  if (getCurrentRoute() === AppConfig.initialHomeRoute) navigationRef.dispatch(action)
}

export const openDrawer = () => tell(DrawerActions.openDrawer())
export const closeDrawer = () => tell(DrawerActions.closeDrawer())
