import { use } from 'react'
import { View } from 'react-native'
import { Receipt } from '@/core/constants'
import { useField } from '../field'
import type { WidgetProps } from '../field'
import { ReceiptContext } from './context'
import { ReceiptStatusHeader } from './ReceiptStatusHeader'

/** The header of a page. Unless the screen gives a status, the page asks for an OTP. */
export function HeaderField({ style }: WidgetProps) {
  const { options, read } = useField()
  const { status = Receipt.Other.OTP, serviceName } = use(ReceiptContext)
  return (
    <View style={style}>
      <ReceiptStatusHeader
        isSpoken
        options={options.header ?? options}
        status={status}
        serviceName={serviceName}
        read={read}
      />
    </View>
  )
}
