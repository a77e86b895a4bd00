import { useEffect, useState } from 'react'
import { View } from 'react-native'
import { CouldNotLoad } from '@/components/states/CouldNotLoad'
import { CustomToolbar } from '@/components/toolbar/CustomToolbar'
import { ListLoader } from '@/components/states/ListLoader'
import { RetryRow } from '@/components/states/RetryRow'
import { GatewayView } from '@/components/web/GatewayView'
import { UserAvatarType } from '@/core/constants'
import { withoutSecrets } from '@/core/log/redact'
import { lacksSuggested } from '@/banking/payment/lacksSuggested'
import { startsAutomatically } from '@/banking/payment/paymentSteps'
import { showsCodes } from '@/banking/receipt/showsCodes'
import { createForwardRequest } from '@/forms/request/customRequests'
import { useBackPress } from '@/navigation/back'
import { goHome, openRoute } from '@/navigation/navigator'
import { useRefresh } from '@/navigation/loading/useRefresh'
import { useConsentPage, useNoticesInstead } from '@/navigation/params'
import { useValue } from '@/navigation/value'
import { isSuccess } from '@/network/answer'
import { WidgetsComponent } from '@/widgets/display/WidgetsComponent'
import { useForm } from '@/widgets/form/useForm'
import { ReceiptContext } from '@/widgets/receipt/context'
import { ReceiptView } from '@/widgets/receipt/ReceiptView'
import { OtpView } from './OtpView'
import { createPayment } from './createPayment'
import { FormView } from './FormView'
import type { PaymentKind } from './kind'
import type { PaymentParams } from './params'
import { ScannerView } from './ScannerView'
import { TermsView } from './TermsView'
import { usePaymentPage } from './usePaymentPage'
import { descriptionOf, spokenTitle, titleOf } from './views'
import { ViewFrame } from '@/components/layout/ViewFrame'

type Props = {
  /** As the bank configured it. */
  layout: unknown
  geoLocation: string
  params: PaymentParams
  kind: PaymentKind
}

/** A payment from its form to its receipt. */
export function PaymentScreen({ layout, geoLocation, params, kind }: Props) {
  const paymentPage = usePaymentPage(layout, params, geoLocation, kind.findFieldMode)
  const { page, savedData, pathContext, load, setCode, keys } = paymentPage
  const isLoading = load.status === 'loading'
  const [payment] = useState(() => createPayment(page, params, kind, setCode, keys))
  const form = useForm(page, {
    savedData,
    userIdentifier: params.userIdentifier,
    classAlias: pathContext,
    showDeleteButton: params.showDeleteButton,
    route: params,
    confirmationLines: payment.confirmationLines,
    onSubmit: payment.submit,
    onBackPress: payment.back,
    linkButtonAction: (action) => action === 'ScanQrCode' && payment.openScanner(),
    onRedirectNextScreenClickOnListView: (request, route) =>
      openRoute(route, {
        responseBindFromObject: createForwardRequest(page.page_submit_configuration.forward_request, request, request),
        fromScreen: kind.route,
      }),
  })
  const views = useValue(payment.views)
  const view = views.at(-1)
  // A payment that starts automatically must not be sent without the loaded data, or after a refusal: the user wouldn't see it.
  const hasFailed = load.status === 'failed'
  const isRefused = load.answer !== undefined && !isSuccess(load.answer)
  const lacksAnswer = !view && (hasFailed || (isRefused && startsAutomatically(page)))
  const isWaiting = isLoading || lacksAnswer
  // Another payment may have paid the same bill, so its data loads again, but not while this payment is running.
  useRefresh('Key_RefreshRecentTransaction', () => !payment.isBusy() && load.retry(), view?.name === 'form')
  useEffect(() => payment.setState({ page, form, savedData }))
  useEffect(() => (isWaiting ? undefined : payment.open()), [payment, isWaiting])
  useBackPress(payment.back)
  const isForm = view === undefined || view.name === 'form'
  useNoticesInstead(!isLoading && isForm && lacksSuggested(page, params.suggested))
  useConsentPage(view?.name === 'confirm' || view?.name === 'otp' || view?.name === 'gateway')

  function draw() {
    switch (view?.name) {
      case undefined:
        return lacksAnswer ? <CouldNotLoad reason={load.reason} onRetry={load.retry} /> : <ListLoader />
      case 'scanner':
        // Before the data has loaded, the app can't use a scanned code.
        if (isLoading) return <ListLoader />
        return (
          <>
            <WidgetsComponent widgetData={page.widgets} />
            <View style={{ flex: 1 }}>
              <ScannerView page={page} payment={payment} savedData={savedData} kind={kind} />
            </View>
          </>
        )
      case 'terms':
        return <TermsView onAgree={() => void payment.agreeToTerms()} />
      case 'form':
        // The form must not change while the user is typing, so it opens after the data has loaded.
        if (isLoading) return <ListLoader />
        return (
          <>
            {(hasFailed || load.reason) && (
              <RetryRow reason={load.reason} onRetry={hasFailed ? load.retry : undefined} />
            )}
            <FormView form={form} page={page} params={params} kind={kind} />
          </>
        )
      case 'confirm':
        return (
          <ReceiptView
            isOfScheme={kind.isForMerchants}
            page={page}
            transaction={view.transaction}
            status="confirm"
            actions={{ onConfirm: () => void payment.send() }}
          />
        )
      case 'otp':
        // The OTP's page may pass its data to other screens, so it gets no secrets.
        return (
          <OtpView
            page={page}
            payment={payment}
            savedData={{ ...savedData, ...withoutSecrets(view.transaction.request) }}
          />
        )
      case 'gateway':
        return <GatewayView label={page.page_title} address={view.address} onMessage={payment.handleMessage} />
      case 'receipt':
        return (
          <ReceiptView
            isOfScheme={kind.isForMerchants}
            page={page}
            transaction={view.transaction}
            status={view.status}
            actions={{ onTryAgain: payment.tryAgain, onBackToHome: goHome }}
          />
        )
      case 'refusal':
        return <CouldNotLoad reason={view.reason} onRetry={payment.tryAgain} />
    }
  }

  return (
    <ReceiptContext value={{ userAvatarType: params.userAvatarType ?? UserAvatarType.GenerateQRCode }}>
      <CustomToolbar
        title={titleOf(view, page)}
        description={descriptionOf(view, page)}
        isBack
        isCorner={view?.name !== 'scanner'}
        onBackPress={payment.back}
      />
      <ViewFrame
        // If a pending receipt gets another status, a new key makes the screen reader read that, too.
        key={`${views.length} ${view?.name} ${view?.name === 'receipt' && view.status}`}
        title={spokenTitle(views, page, form)}
        // The user of a QR code needs to hear whom it pays, and how much.
        isBrief={view?.name === 'receipt' && !showsCodes(page, view.status)}
      >
        {draw()}
      </ViewFrame>
    </ReceiptContext>
  )
}
