import type { ComponentProps, ReactNode } from 'react'
import { FieldFrame, spokenLabel } from '../fields/FieldFrame'
import type { FieldFrameProps } from '../fields/FieldFrame'
import { Chips } from './Chips'

type Props = Pick<FieldFrameProps, 'error' | 'style'> &
  Omit<ComponentProps<typeof Chips>, 'label' | 'isWrong'> & {
    header?: string
    isRequired?: boolean
    /** Below the chips. */
    children?: ReactNode
  }

/** Short choices with a title, as schedules have them. */
export function OccurrenceChipGroup({ header: label, isRequired, error, style, children, ...chips }: Props) {
  const frame = { label, isRequired, error }
  return (
    <FieldFrame {...frame} style={style} titleLabel="tvMultipleHeader">
      <Chips {...chips} label={spokenLabel(frame)} isRequired={isRequired} isWrong={Boolean(error)} />
      {children}
    </FieldFrame>
  )
}
