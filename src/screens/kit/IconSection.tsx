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
import { readList, readRecord, readText } from '../../core/readers'
import { parseLocale } from '../../localisation/localised'
import { openRoute } from '../../navigation/navigator'
import { getUserType } from '../../store/bindings'
import { useAnswer } from '../../store/useAnswer'
import { Section } from './Section'

const readEntries = readList(readRecord({ title: readText, icon: readText, screen_name: readText }))

/** The icons of the bank's services and menus, as tiles, toolbars and menus draw them. */
export function IconSection() {
  const { icon, inks, radius, space } = useTheme()
  const { status, answer, reload } = useAnswer('GET_SITE_SETTING', { userType: getUserType() })
  const entries = (path: string) => readEntries(parseLocale(getValueUsingKey(`data.${path}`, answer))) ?? []
  const services = entries('service.layout_data.serviceCategory.0.dataList')
  const menus = [
    ...entries('footer.layout_data.menu'),
    ...entries('drawer.layout_data.page_field_configuration.body_field_configuration.content'),
  ]
  const row = { flexDirection: 'row', flexWrap: 'wrap', gap: space(2) } as const
  return (
    <Section title="Icons">
      {status === 'failed' && <CouldNotLoad onRetry={reload} />}
      <View style={row}>
        {services.map(({ title = '', icon: name, screen_name }) => (
          <CardView
            key={title}
            label={title}
            onPress={() => openRoute(screen_name)}
            style={{ flexBasis: '30%', flexGrow: 1, alignItems: 'center', gap: space(1) }}
          >
            <View style={{ height: icon.tile }}>
              <ConfiguredIcon icon={resolveTileIcon(name)} width={icon.tile} height={icon.tile} />
            </View>
            <TextView kind="caption">{title}</TextView>
          </CardView>
        ))}
      </View>
      <View style={{ flexDirection: 'row', backgroundColor: inks.ground, borderRadius: radius.card }}>
        {services.map(({ title = '', icon: name, screen_name }) => (
          <ImageTextButton
            key={title}
            label={`${title} (toolbar)`}
            icon={resolveIcon(name)}
            ink="white"
            onPress={() => openRoute(screen_name)}
            style={{ flex: 1, justifyContent: 'center' }}
          />
        ))}
      </View>
      <View style={row}>
        {menus.map(({ title = '', icon: name, screen_name }) => (
          <TouchableButton
            key={title}
            label={title}
            onPress={() => openRoute(screen_name)}
            style={{ alignItems: 'center', paddingHorizontal: space(1) }}
          >
            <SvgIcon name={name} width={icon.bar} height={icon.bar} />
            <TextView kind="caption">{title}</TextView>
          </TouchableButton>
        ))}
      </View>
    </Section>
  )
}
