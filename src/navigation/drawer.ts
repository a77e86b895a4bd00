import { createValue } from './value'

/** Whether the side menu is open. It stands beside the home screen only. */
export const drawer = createValue(false)

export const closeDrawer = () => drawer.set(false)
