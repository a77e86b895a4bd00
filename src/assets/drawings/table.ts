import type { Drawing } from '../drawing'
import type { DrawingName } from '../svgs'

export type Drawings = Partial<Record<DrawingName, Drawing>>
