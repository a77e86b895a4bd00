import { useMemo, useState } from 'react'
import { ScrollView } from 'react-native'
import { CouldNotLoad } from '@/components/states/CouldNotLoad'
import { CustomToolbar } from '@/components/toolbar/CustomToolbar'
import { ListLoader } from '@/components/states/ListLoader'
import { SafeView } from '@/components/layout/SafeView'
import { TextView } from '@/components/text/TextView'
import { useTheme } from '@/components/theme'
import { getValueUsingKey } from '@/core/values/paths'
import { mapFields } from '@/forms/page/mapFields'
import { showToast } from '@/navigation/overlays/toast'
import { validateResponse } from '@/navigation/session'
import { useAnswer } from '@/store/useAnswer'
import { useRun } from '@/store/run'
import { FormComponent, useForm, usePage } from '@/widgets'

/** Data as another screen passes it to a form, from an earlier answer of the bank. */
const savedData = { data: { name: 'Aye Chan', lastTrip: '2026-11-02 08:30:00', total: '55500.30' } }

/** Lists the requests that the bank has received. */
function OpenPage({ layout }: { layout: unknown }) {
  const { space } = useTheme()
  const { callAPI } = useRun()
  const [received, setReceived] = useState<readonly string[]>([])
  const configured = usePage(layout)
  const page = useMemo(() => {
    const { page_field_configuration: rows } = configured
    const withCoupon = mapFields(rows, ({ input_type }) => (input_type === 'service-card' ? { data: savedData } : {}))
    return { ...configured, page_field_configuration: withCoupon }
  }, [configured])
  const form = useForm(page, {
    savedData,
    isAlert: false,
    // The page may buy something, and no confirmation follows.
    confirmationLines: () => [],
    onChangeStep: (step) => showToast(`Step ${String(step)}`),
    async onSubmit({ request }) {
      const url = page.page_submit_configuration.page_submit_url ?? ''
      const answer = await callAPI({ url, method: 'POST', request: { data: request } })
      if (answer && validateResponse(answer)) setReceived((before) => [...before, JSON.stringify(answer.data)])
    },
  })
  return (
    <>
      <CustomToolbar title={page.page_title} isBack />
      <FormComponent form={form} />
      {received.length > 0 && (
        <ScrollView role="log" style={{ flexGrow: 0, maxHeight: space(16), marginHorizontal: space(4) }}>
          {received.map((text, index) => (
            <TextView key={index} kind="caption" color="textMuted" selectable testLabel="tvReceived">
              {text}
            </TextView>
          ))}
        </ScrollView>
      )}
    </>
  )
}

/** A page of the bank, with its latest configuration. */
export function FormPage({ pageId }: { pageId: string }) {
  const { status, answer, reload } = useAnswer('GET_FORM_CONFIGURATION', pageId)
  return (
    <SafeView>
      {status !== 'ready' && <CustomToolbar isBack />}
      {status === 'loading' && <ListLoader />}
      {status === 'failed' && <CouldNotLoad onRetry={reload} />}
      {status === 'ready' && <OpenPage layout={getValueUsingKey('data.layout_data', answer)} />}
    </SafeView>
  )
}
