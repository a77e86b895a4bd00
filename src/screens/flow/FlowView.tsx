import { useNavigation } from '@react-navigation/native'
import { useEffect, useState } from 'react'
import { CouldNotLoad } from '@/components/states/CouldNotLoad'
import { ListLoader } from '@/components/states/ListLoader'
import { Receipt, UserAvatarType } from '@/core/constants'
import { awaitedId, currentStep } from '@/banking/flow/flow'
import type { FlowLayout } from '@/banking/flow/layout'
import { useBackPress } from '@/navigation/back'
import { useOnLoadCall } from '@/navigation/loading/useOnLoadCall'
import { useValue } from '@/navigation/value'
import { ReceiptContext } from '@/widgets/receipt/context'
import { resendCode } from '@/widgets/steps/resendCode'
import { StepForms } from '@/widgets/steps/StepForms'
import { createService } from './createService'
import { LoadingFrame } from './LoadingFrame'
import type { FlowParams } from './params'
import { StepView } from './StepView'

type Props = { layout: FlowLayout; params: FlowParams; geoLocation: string }

/** The steps of a service, from the first one on. */
export function FlowView({ layout, params, geoLocation }: Props) {
  const [service] = useState(() => createService(layout, params, geoLocation))
  const [firstData] = useState(service.firstData)
  const { onLoadAPICall, onLoadConditions, steps } = layout
  const names = service.names()
  const load = useOnLoadCall(onLoadAPICall, firstData, names, onLoadConditions.length > 0)
  const { flow, kept, spent } = useValue(service.state)
  const isLoaded = load.status === 'ready'

  useEffect(() => service.give(layout), [service, layout])
  const navigation = useNavigation()
  useEffect(() => {
    const close = service.open()
    // The steps are drawn until they have slid away. By then, home has asked for the balance.
    const stop = navigation.addListener('beforeRemove', close)
    return () => {
      stop()
      close()
    }
  }, [service, navigation])
  useEffect(() => {
    if (isLoaded) void service.begin(load.answer)
  }, [service, isLoaded, load.answer])
  useBackPress(service.back)

  const resend = (url: string, method: string) =>
    resendCode({ url, method }, awaitedId(flow), service.login.getAccessToken())

  const shown = kept[currentStep(flow)]
  if (!shown) {
    return (
      <LoadingFrame params={params}>
        {load.status === 'failed' ? <CouldNotLoad reason={load.reason} onRetry={load.retry} /> : <ListLoader />}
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
        shown={shown.form}
        steps={Object.entries(kept).map(([position, { page, form }]) => ({
          // After an order that the bank has taken, the same step has another form.
          key: form,
          page,
          position: Number(position),
          // Whoever has paid may stand among others: nobody reads out a ticket's number.
          isPayment: !steps[Number(position)]?.isReceipt,
          options: {
            savedData: service.savedDataOf(Number(position)),
            userIdentifier: service.userIdentifier,
            classAlias: names,
            isBoundAnew: true,
            callAPI: service.login.ask,
            validateResponse: service.login.validateResponse,
            onSubmit: service.submit,
            onBackPress: service.back,
            onChangeStep: service.changeStep,
            onPressResend: resend,
            linkButtonAPICall: (url, method) => void resend(url, method),
          },
        }))}
      >
        {(form, { position, page }) => (
          <StepView
            // What a list has asked the bank for may be about another customer by the next visit.
            key={kept[position]!.visit}
            form={form}
            title={page.page_title}
            step={steps[position]!}
            service={service}
            spent={spent}
          />
        )}
      </StepForms>
    </ReceiptContext>
  )
}
