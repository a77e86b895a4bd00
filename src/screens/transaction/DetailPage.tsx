import { useMemo, useRef } from 'react'
import type { ComponentRef } from 'react'
import { StyleSheet, View } from 'react-native'
import { CaptureRegion } from '@/components/layout/CaptureRegion'
import { ScrollPage } from '@/components/layout/ScrollPage'
import { ListLoader } from '@/components/states/ListLoader'
import { parseClassName } from '@/components/parseClassName'
import { RetryRow } from '@/components/states/RetryRow'
import { TextView } from '@/components/text/TextView'
import { useStyles, useTheme } from '@/components/theme'
import type { Theme } from '@/components/theme'
import { overlay } from '@/core/values/objects'
import { readData } from '@/core/values/readers'
import { titleIn } from '@/banking/report/detailLayout'
import type { TransactionDetailLayout } from '@/banking/report/detailLayout'
import { screenPathContext } from '@/forms/request/screenPathContext'
import { useOnLoadCall } from '@/navigation/loading/useOnLoadCall'
import { useParams } from '@/navigation/params'
import { isSuccess } from '@/network/answer'
import { errorText } from '@/network/judge'
import { titleRef } from '@/platform/screen/readerFocus'
import { AppCache } from '@/store/preferences'
import { DetailFooter } from './DetailFooter'
import { DetailSection } from './DetailSection'
import { StatusChip } from './StatusChip'

const makeStyles = ({ space }: Theme) =>
  StyleSheet.create({
    fill: { flex: 1 },
    part: { paddingHorizontal: space(4), paddingVertical: space(2) },
    title: { marginBottom: space(2) },
  })

/** Shows the route parameters and the bank's answer to the page's own request. */
export function DetailPage({ layout }: { layout: TransactionDetailLayout }) {
  const { header_configuration: header = {}, body_configuration: body = {}, footer_configuration: footer } = layout
  const params = useParams('TransactionDetailScreen')
  const user = AppCache.get('LOGINUSERNAME')
  // These ids are only for the request. The page shows nothing that a message has brought.
  const asked = { ...params, ...readData(params.idsByMessage) }
  const names = screenPathContext(asked, '', { userIdentifier: user, requestData: asked })
  const { status, answer, reason, retry } = useOnLoadCall(layout.onLoadAPICall, asked, names)
  const theme = useTheme()
  const styles = useStyles(makeStyles)
  const region = useRef<ComponentRef<typeof CaptureRegion>>(null)

  const { title, context } = useMemo(
    () => titleIn(overlay(params, { request: params, loadResponse: answer }), header.displayTitle),
    [params, answer, header.displayTitle],
  )
  if (status === 'loading') return <ListLoader />

  // "Nothing found" is a valid answer for a list, but an error for a payment that a list has shown.
  const data = { context, user, hasFailed: status === 'failed' || (answer !== undefined && !isSuccess(answer)) }
  const draw = ({ enabled, fieldConfiguration: rows }: typeof header = {}) =>
    enabled && rows && <DetailSection rows={rows} {...data} />
  const chip = (slot: string) => <StatusChip options={body.displayStatus} slot={slot} context={context} />
  return (
    <View style={styles.fill}>
      <ScrollPage
        foot={
          <>
            {data.hasFailed && <RetryRow reason={answer ? errorText(answer) : reason} onRetry={retry} />}
            <DetailFooter footer={footer} data={data} capture={async () => (await region.current?.capture()) ?? ''} />
          </>
        }
      >
        <CaptureRegion ref={region}>
          {header.enabled && (
            <View style={[styles.part, parseClassName(header.classname, theme)]}>
              {header.displayTitle?.enabled !== false && (
                <TextView
                  ref={titleRef}
                  role="heading"
                  kind="heading"
                  weight="bold"
                  style={[styles.title, parseClassName(header.displayTitle?.classname, theme)]}
                >
                  {title}
                </TextView>
              )}
              {chip('top')}
              {draw(header)}
            </View>
          )}
          <View style={styles.part}>
            {chip('middle')}
            {draw(body.from)}
            {draw(body.to)}
            {chip('bottom')}
          </View>
        </CaptureRegion>
      </ScrollPage>
    </View>
  )
}
