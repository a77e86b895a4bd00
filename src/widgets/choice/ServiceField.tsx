import { View } from 'react-native'
import { ServiceSelection } from '@/components/choices/ServiceSelection'
import { useField } from '../field'
import type { WidgetProps } from '../field'

/** Two services, between which money moves. */
export const ServiceField = ({ style }: WidgetProps) => (
  <View style={style}>
    <ServiceSelection options={useField().options} />
  </View>
)
