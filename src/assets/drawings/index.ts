import { bankServices } from './bankServices'
import { common } from './common'
import { menus } from './menus'
import { services } from './services'
import type { Drawings } from './table'

export const drawings: Drawings = { ...common, ...services, ...menus, ...bankServices }
