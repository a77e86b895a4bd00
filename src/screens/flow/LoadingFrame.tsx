import type { ReactNode } from 'react'
import { CustomToolbar } from '@/components/toolbar/CustomToolbar'
import { SafeView } from '@/components/layout/SafeView'
import { leaveFlow } from './ruleActions'
import { StepSheet } from './StepSheet'
import type { FlowParams } from './params'

type Props = { params: FlowParams; children: ReactNode }

/** Round what stands there before the first step. What a message asks for comes up as a sheet. */
export function LoadingFrame({ params, children }: Props) {
  return params.notificationData ? (
    <StepSheet title="" onClose={leaveFlow}>
      {children}
    </StepSheet>
  ) : (
    <SafeView>
      <CustomToolbar title={params.custom_title} showsKnownTitle isBack onBackPress={leaveFlow} />
      {children}
    </SafeView>
  )
}
