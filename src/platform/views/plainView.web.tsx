import { StyleSheet } from 'react-native'
import { classesOf } from './classes'
import type { PlainViewProps } from './plainView'

const { bare } = StyleSheet.create({
  bare: {
    boxSizing: 'border-box',
    position: 'relative',
    display: 'flex',
    flexDirection: 'column',
    flexShrink: 0,
    minWidth: 0,
    minHeight: 0,
    borderWidth: 0,
    borderStyle: 'solid',
  },
})

export const PlainView = ({ style, children }: PlainViewProps) => <div {...classesOf(bare, style)}>{children}</div>
