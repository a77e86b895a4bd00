import { View } from 'react-native'
import { resolveIcon, resolveTileIcon } from '../../assets/resolveIcon'
import { CardView } from '../../components/CardView'
import { ConfiguredIcon } from '../../components/ConfiguredIcon'
import { CouldNotLoad } from '../../components/CouldNotLoad'
import { ImageTextButton } from '../../components/ImageTextButton'
import { SvgIcon } from '../../components/SvgIcon'
import { TextView } from '../../components/TextView'
import { TouchableButton } from '../../components/TouchableButton'
import { useTheme } from '../../components/theme'
import { getValueUsingKey } from '../../core/paths'
import { readServiceItems } from '../../core/services'
import { getTitle } from '../../localisation/localised'
import { onPressDynamicNavigation } from '../../navigation/onPressDynamicNavigation'
import { getUserType } from '../../store/bindings'
import { useAnswer } from '../../store/useAnswer'
import { Section } from './Section'

/** The icons of the bank's services and menus, as tiles, toolbars and menus draw them. */
export function IconSection() {
  const { icon, inks, radius, space } = useTheme()
  const { status, answer, reload } = useAnswer('GET_SITE_SETTING', { userType: getUserType() })
  const entries = (path: string) =>
    (readServiceItems(getValueUsingKey(`data.${path}`, answer)) ?? []).map((item) => ({
      name: item.icon,
      label: getTitle(item.title),
      onPress: () => onPressDynamicNavigation(item),
    }))
  const services = entries('service.layout_data.serviceCategory.2.dataList')
  const menus = [
    ...entries('footer.layout_data.menu'),
    ...entries('drawer.layout_data.page_field_configuration.body_field_configuration.options.tabs[0].content'),
  ]
  const row = { flexDirection: 'row', flexWrap: 'wrap', gap: space(2) } as const
  return (
    <Section title="Icons">
      {status === 'failed' && <CouldNotLoad onRetry={reload} />}
      <View style={row}>
        {services.map(({ name, label, onPress }) => (
          <CardView
            key={label}
            label={label}
            onPress={onPress}
            style={{ flexBasis: '30%', flexGrow: 1, alignItems: 'center', gap: space(1) }}
          >
            <View style={{ height: icon.tile }}>
              <ConfiguredIcon icon={resolveTileIcon(name)} width={icon.tile} height={icon.tile} />
            </View>
            <TextView kind="caption">{label}</TextView>
          </CardView>
        ))}
      </View>
      <View style={{ flexDirection: 'row', backgroundColor: inks.ground, borderRadius: radius.card }}>
        {services.map(({ name, label, onPress }) => (
          <ImageTextButton
            key={label}
            label={`${label} (toolbar)`}
            icon={resolveIcon(name)}
            ink="white"
            onPress={onPress}
            style={{ flex: 1, justifyContent: 'center' }}
          />
        ))}
      </View>
      <View style={row}>
        {menus.map(({ name, label, onPress }) => (
          <TouchableButton
            key={label}
            label={label}
            onPress={onPress}
            style={{ alignItems: 'center', paddingHorizontal: space(1) }}
          >
            <SvgIcon name={name} width={icon.bar} height={icon.bar} />
            <TextView kind="caption">{label}</TextView>
          </TouchableButton>
        ))}
      </View>
    </Section>
  )
}
