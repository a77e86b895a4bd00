/*
 * Asks the store for the site settings, takes the services of the last category and draws them
 * twice: as tiles of a ServiceGrid and as buttons in a coloured row. Both ways lead to
 * onPressDynamicNavigation. If the request fails, a message with a retry appears above them, and a
 * last button opens the icon viewer.
 */
import { View } from 'react-native'
import { Button, CouldNotLoad, ImageTextButton } from '@/components'
import { useTheme } from '@/components/theme'
import { resolveIcon } from '@/assets/resolveIcon'
import { getValueUsingKey } from '@/core/values/paths'
import { readServiceCategories } from '@/core/records/services'
import { getTitle } from '@/localisation/localised'
import { navigate } from '@/navigation/navigator'
import { onPressDynamicNavigation } from '@/navigation/onPressDynamicNavigation'
import { getUserType } from '@/store/bindings'
import { useAnswer } from '@/store/useAnswer'
import { ServiceGrid } from '@/widgets/services/ServiceGrid'
import { Section } from './Section'

/** The bank's seasonal services, whose icons come from all sources, as tiles and as buttons of a toolbar. */
export function IconSection() {
  const { uiColors, radius } = useTheme()
  const { status, answer, reload } = useAnswer('GET_SITE_SETTING', { userType: getUserType() })
  const categories = readServiceCategories(getValueUsingKey('data.service.layout_data.serviceCategory', answer))
  // The last category counts, so another category added behind it in the settings would replace
  // what is shown here. Without categories the list is empty, and the grid and the row get no
  // entries while the rest of the section still renders.
  const services = categories?.at(-1)?.dataList ?? []
  return (
    <Section title="Icons">
      {status === 'failed' && <CouldNotLoad onRetry={reload} />}
      <ServiceGrid items={services} onPress={onPressDynamicNavigation} />
      <View style={{ flexDirection: 'row', backgroundColor: uiColors.accentBackground, borderRadius: radius.card }}>
        {services.map((item, index) => (
          <ImageTextButton
            key={index}
            label={`${getTitle(item.title)} (toolbar)`}
            icon={resolveIcon(item.icon)}
            color="white"
            onPress={() => onPressDynamicNavigation(item)}
            style={{ flex: 1, justifyContent: 'center' }}
          />
        ))}
      </View>
      <Button title="All icons" variant="grey" isSmall onPress={() => navigate('SVGViewer')} />
    </Section>
  )
}
