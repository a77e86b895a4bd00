import type { ReactNode } from 'react'
import { ConfiguredIcon } from '@/components/pictures/ConfiguredIcon'
import { CouldNotLoad } from '@/components/states/CouldNotLoad'
import { useTheme } from '@/components/theme'
import { CustomToolbar } from '@/components/toolbar/CustomToolbar'
import { SafeView } from '@/components/layout/SafeView'
import { paymentStates } from '@/banking/receipt/receiptStates'
import { useText } from '@/localisation/strings'
import { leaveFlow } from './ruleActions'
import { StepSheet } from './StepSheet'
import type { FlowParams } from './params'

type Props = { params: FlowParams; children: ReactNode }

/** The frame of the screen until the first step is visible. If a message has opened the flow, it is a sheet. */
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

/** Takes the place of the form if the bank doesn't know the request for money, or says that it can't be paid any more. */
export function UnknownRequest({ reason }: { reason?: string }) {
  const { icon, uiColors } = useTheme()
  const text = useText()
  const { picture, color } = paymentStates.failed.result
  return (
    <CouldNotLoad
      reason={reason ?? text('common.unknownRequest')}
      picture={
        <ConfiguredIcon icon={{ image: picture }} width={icon.outcome} height={icon.outcome} tint={uiColors[color]} />
      }
      label={text('common.close')}
      onRetry={leaveFlow}
    />
  )
}
