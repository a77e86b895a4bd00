import { ScrollView, StyleSheet, View } from 'react-native'
import { resolveMenuIcon } from '@/assets/resolveIcon'
import { asText } from '@/core/values/convert'
import { isEmpty } from '@/core/values/validators'
import { text } from '@/localisation/strings'
import { openRoute } from '@/navigation/navigator'
import { showToast } from '@/navigation/overlays/toast'
import { CardView } from '../layout/CardView'
import { ConfiguredIcon } from '../pictures/ConfiguredIcon'
import { TextView } from '../text/TextView'
import { useStyles, useTheme } from '../theme'
import type { Theme } from '../theme'

/** As the bank configures it; anything may be missing. */
type Service = Readonly<Partial<Record<'title' | 'label' | 'icon' | 'screenname' | 'pageid' | 'type', unknown>>>
type ServiceSelectionOptions = Readonly<{ separatorIcon?: unknown; from?: Service | null; to?: Service | null }>

const makeStyles = ({ uiColors, size, space }: Theme) =>
  StyleSheet.create({
    page: { flexGrow: 1, alignItems: 'center', justifyContent: 'space-evenly', padding: space(4), gap: space(4) },
    service: { alignItems: 'center', gap: space(3) },
    card: { width: size(116), minHeight: size(110), alignItems: 'center', justifyContent: 'center', gap: space(2) },
    centred: { textAlign: 'center' },
    connector: { padding: size(20), borderRadius: size(45), backgroundColor: uiColors.surfaceMuted },
  })

const written = (value: unknown) => (isEmpty(value) ? '' : asText(value))

function open({ screenname, pageid, type }: Service) {
  if (isEmpty(screenname) || isEmpty(pageid)) showToast(text('common.temporaryUnavailable'))
  else openRoute(asText(screenname), { page_id: pageid, type: type ?? '' })
}

function ServiceCard({ service, side }: { service: Service; side: 'From' | 'To' }) {
  const { size } = useTheme()
  const styles = useStyles(makeStyles)
  const [title, label] = [written(service.title), written(service.label)]
  return (
    <View style={styles.service}>
      <TextView isWording weight="semibold" color="textMuted" style={styles.centred} testLabel={`tv${side}Title`}>
        {title}
      </TextView>
      <CardView label={`${title} ${label}`.trim()} onPress={() => open(service)} style={styles.card}>
        <ConfiguredIcon icon={resolveMenuIcon(service.icon)} width={size(40)} height={size(40)} />
        <TextView isWording weight="semibold" numberOfLines={2} style={styles.centred} testLabel={`tv${side}Label`}>
          {label}
        </TextView>
      </CardView>
    </View>
  )
}

/** Two cards: one opens the service that money comes from, and the other one the service that it goes to. */
export function ServiceSelection({ options }: { options: ServiceSelectionOptions }) {
  const { size } = useTheme()
  const styles = useStyles(makeStyles)
  return (
    <ScrollView
      contentContainerStyle={styles.page}
      showsVerticalScrollIndicator={false}
      keyboardShouldPersistTaps="handled"
    >
      <ServiceCard service={options.from ?? {}} side="From" />
      <View style={styles.connector}>
        <ConfiguredIcon icon={resolveMenuIcon(options.separatorIcon)} width={size(50)} height={size(50)} />
      </View>
      <ServiceCard service={options.to ?? {}} side="To" />
    </ScrollView>
  )
}
