import { createValue } from './value'

/** Whether the side menu is open. Only the home screen has one. */
export const drawer = createValue(false)

export const closeDrawer = () => drawer.set(false)
