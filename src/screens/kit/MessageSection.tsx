import { CouldNotLoad, LinearTextGradient, ListEmptyComponent, ListLoader } from '@/components'
import { showToast } from '@/navigation/overlays/toast'
import { Section } from './Section'

/** What the user sees while there is no content. */
export const MessageSection = () => (
  <Section title="Waiting, empty, not loaded">
    <ListLoader />
    <ListLoader isShowLoadingText={false} />
    <ListEmptyComponent module="Transfers" onPress={() => showToast('Pressed')} />
    <CouldNotLoad onRetry={() => showToast('Tried again')} />
    <LinearTextGradient kind="heading" weight="bold">
      From one colour to another
    </LinearTextGradient>
  </Section>
)
