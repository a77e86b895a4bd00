import { StyleSheet } from 'react-native'
import type { Ref } from 'react'
import { classesOf } from './classes'
import type { PlainTextProps } from './plainText'

const { bare } = StyleSheet.create({
  bare: { boxSizing: 'border-box', position: 'relative', whiteSpace: 'pre-wrap', wordWrap: 'break-word' } as object,
})

export const PlainText = ({ id, testID, style, children, star, ref }: PlainTextProps) => (
  <div
    id={id}
    data-testid={testID}
    dir="auto"
    ref={ref as Ref<unknown> as Ref<HTMLDivElement>}
    {...classesOf(bare, style)}
  >
    {star ? <span>{children}</span> : children}
    {!!star && (
      <span data-testid="tvExtric" {...classesOf(star)}>
        {' *'}
      </span>
    )}
  </div>
)
