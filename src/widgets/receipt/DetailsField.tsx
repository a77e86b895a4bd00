import { View } from 'react-native'
import { writeValue } from '@/banking/receipt/receiptRows'
import { isSecretName } from '@/core/log/redact'
import { useField } from '../field'
import type { WidgetProps } from '../field'
import { ReceiptDetailRow } from './ReceiptDetailRow'

/** The details of an earlier payment, which the screen has filled in. */
export function DetailsField({ style }: WidgetProps) {
  const { details = [] } = useField().options
  return (
    <View style={style}>
      {details.map(({ label = '', value: name = '', display, isHighLight }, index) => (
        <ReceiptDetailRow
          key={index}
          label={label}
          value={writeValue(display)}
          isHighLight={isHighLight}
          isSecret={isSecretName(name)}
          hasLine={index < details.length - 1}
        />
      ))}
    </View>
  )
}
