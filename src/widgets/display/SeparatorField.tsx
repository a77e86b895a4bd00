import { Separator } from '@/components/layout/Separator'
import type { WidgetProps } from '../field'

/** A line between the fields of a page, as wide as they are. */
export const SeparatorField = ({ style }: WidgetProps) => <Separator style={[style, { marginHorizontal: 2 }]} />
