import { useNavigation } from '@react-navigation/native'
import { useEffect, useState } from 'react'
import { CouldNotLoad } from '@/components/states/CouldNotLoad'
import { ListLoader } from '@/components/states/ListLoader'
import { Receipt, UserAvatarType } from '@/core/constants'
import { currentStep } from '@/banking/flow/flow'
import type { FlowLayout } from '@/banking/flow/layout'
import { useBackPress } from '@/navigation/back'
import { showAlert } from '@/navigation/overlays/alerts'
import { useOnLoadCall } from '@/navigation/loading/useOnLoadCall'
import { useConsentPage } from '@/navigation/params'
import { useValue } from '@/navigation/value'
import { ReceiptContext } from '@/widgets/receipt/context'
import { StepForms } from '@/widgets/steps/StepForms'
import { createService } from './createService'
import { LoadingFrame, UnknownRequest } from './LoadingFrame'
import { isUnconfirmed } from './params'
import type { FlowParams } from './params'
import { StepView } from './StepView'

type Props = { layout: FlowLayout; params: FlowParams; geoLocation: string }

/** Shows the steps of a service. */
export function FlowView({ layout, params, geoLocation }: Props) {
  const [service] = useState(() => createService(layout, params, geoLocation))
  const [firstData] = useState(service.firstData)
  const { onLoadAPICall, onLoadConditions, steps } = layout
  const pathContext = service.pathContext()
  const load = useOnLoadCall(onLoadAPICall, firstData, pathContext)
  const { flow, kept, pinUses } = useValue(service.state)
  const isLoaded = load.status === 'ready'

  useEffect(() => service.setLayout(layout), [service, layout])
  const navigation = useNavigation()
  useEffect(() => {
    const close = service.open()
    // The steps unmount only after the closing animation, but home loads the balance with the user's token before that.
    const stop = navigation.addListener('beforeRemove', close)
    return () => {
      stop()
      close()
    }
  }, [service, navigation])
  useEffect(() => {
    if (isLoaded) void service.begin(load.answer)
  }, [service, isLoaded, load.answer])
  const isEnded = isUnconfirmed(params, load.answer)
  // The bank's conditions may have words of their own for a refusal.
  const reason = isLoaded && onLoadConditions.length === 0 ? load.reason : undefined
  useEffect(() => {
    if (reason && !isEnded) void showAlert({ description: reason })
  }, [reason, isEnded])
  useBackPress(service.back)
  useConsentPage(params.notificationData !== undefined && !steps[currentStep(flow)]?.isReceipt)

  const current = kept[currentStep(flow)]
  if (!current) {
    return (
      <LoadingFrame params={params}>
        {load.status === 'failed' ? (
          <CouldNotLoad reason={load.reason} onRetry={load.retry} />
        ) : isEnded ? (
          <UnknownRequest reason={load.reason} />
        ) : (
          <ListLoader />
        )}
      </LoadingFrame>
    )
  }
  return (
    <ReceiptContext
      value={{
        status: Receipt.Status.COMMON,
        serviceName: layout.page_title,
        userAvatarType: params.userAvatarType ?? UserAvatarType.Profile,
      }}
    >
      <StepForms
        shown={current.form}
        steps={Object.entries(kept).map(([position, { page, form }]) => ({
          // After a completed order, the same step gets a new form.
          key: form,
          page,
          position: Number(position),
          // A screen reader doesn't read a receipt aloud by itself, since others may hear a ticket's number.
          isPayment: !steps[Number(position)]?.isReceipt,
          options: {
            savedData: service.savedDataOf(Number(position)),
            userIdentifier: service.userIdentifier,
            classAlias: pathContext,
            boundValuesReplaceInput: true,
            callAPI: service.login.callAPI,
            validateResponse: service.login.validateResponse,
            onSubmit: service.submit,
            // The calls of this step may pay, and no confirmation follows.
            confirmationLines: steps[Number(position)]?.hasCalls ? () => [] : undefined,
            onBackPress: service.back,
            onChangeStep: service.changeStep,
            onPressResend: service.resend,
            linkButtonAPICall: (url, method) => void service.resend(url, method),
          },
        }))}
      >
        {(form, { position, page }) => (
          <StepView
            // On the next visit the customer may be another one, so lists load again.
            key={kept[position]!.visit}
            form={form}
            title={page.page_title}
            step={steps[position]!}
            service={service}
            pinUses={pinUses}
          />
        )}
      </StepForms>
    </ReceiptContext>
  )
}
