import type { Drawing } from '../drawing'
import type { DrawingName } from '../svgs'
import { bankServices } from './bankServices'
import { common } from './common'
import { menus } from './menus'
import { services } from './services'

export const drawings: Readonly<Record<DrawingName, Drawing>> = { ...common, ...services, ...menus, ...bankServices }
