import type { ReactNode } from 'react'
import { CustomToolbar } from '@/components/toolbar/CustomToolbar'
import { SafeView } from '@/components/layout/SafeView'
import { useKnownTitle } from '@/navigation/params'
import { leaveFlow } from './ruleActions'
import { StepSheet } from './StepSheet'
import type { FlowParams } from './params'

type Props = { params: FlowParams; children: ReactNode }

/** The frame of the screen until the first step is visible. If a message has opened the flow, it is a sheet. */
export function LoadingFrame({ params, children }: Props) {
  const title = useKnownTitle()
  return params.notificationData ? (
    <StepSheet title="" onClose={leaveFlow}>
      {children}
    </StepSheet>
  ) : (
    <SafeView>
      <CustomToolbar title={params.custom_title ?? title} isBack onBackPress={leaveFlow} />
      {children}
    </SafeView>
  )
}
