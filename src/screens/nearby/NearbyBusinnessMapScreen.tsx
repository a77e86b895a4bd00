import { useState } from 'react'
import { View } from 'react-native'
import { ImageTextButton } from '@/components/buttons/ImageTextButton'
import { SafeView } from '@/components/layout/SafeView'
import { CouldNotLoad } from '@/components/states/CouldNotLoad'
import { ListLoader } from '@/components/states/ListLoader'
import { TextView } from '@/components/text/TextView'
import { useTheme } from '@/components/theme'
import { CustomToolbar } from '@/components/toolbar/CustomToolbar'
import { getValueUsingKey } from '@/core/values/paths'
import { choiceText, sameValue } from '@/forms/page/choices'
import type { PageConfiguration } from '@/forms/page/types'
import type { ChoiceItem } from '@/forms/options/choiceOptions'
import { useText } from '@/localisation/strings'
import { useLoaded } from '@/navigation/loading/useLoaded'
import { pick } from '@/navigation/overlays/pick'
import { useParams } from '@/navigation/params'
import { usePage } from '@/widgets/form/useForm'
import { FoundPlaces } from './FoundPlaces'
import { usePosition } from './usePosition'

/** The kinds of places, which the page's first field lists. */
function readTypes({ page_field_configuration: [first] }: PageConfiguration) {
  const { options: types = [], defaultValue } = first?.row[0]?.options ?? {}
  return { types, first: types.find(({ value }) => sameValue(value, defaultValue)) }
}

function FilterRow({ type, onPress }: { type: ChoiceItem | undefined; onPress: () => void }) {
  const { uiColors, space } = useTheme()
  const text = useText()
  const label = type ? choiceText(type) : ''
  return (
    <View
      style={{
        flexDirection: 'row',
        alignItems: 'center',
        gap: space(1),
        paddingHorizontal: space(4),
        backgroundColor: uiColors.accentBackground,
      }}
    >
      <TextView color="white">{`${text('common.filterBy')} :`}</TextView>
      <TextView weight="bold" color="white" style={{ flex: 1 }}>
        {label}
      </TextView>
      <ImageTextButton label={text('common.applyFilter')} icon="ic_filter_icon" onPress={onPress} />
    </View>
  )
}

/** Agents and merchants around the user, on a map. */
export function NearbyBusinnessMapScreen() {
  const { page_id = '', title } = useParams('NearbyBusinnessMapScreen')
  const { status, answer, reason, reload } = useLoaded('GET_FORM_CONFIGURATION', page_id)
  const page = usePage(status === 'ready' ? getValueUsingKey('data.layout_data', answer) : undefined)
  const { types, first } = readTypes(page)
  const user = usePosition()
  const [chosen, setChosen] = useState<ChoiceItem>()
  const type = chosen ?? first
  const text = useText()

  async function choose() {
    const picked = await pick({ title: text('common.applyFilter'), items: types, chosen: type })
    if (!picked || sameValue(picked.value, type?.value)) return
    setChosen(picked)
    user.locate()
  }

  function draw() {
    if (status === 'loading') return <ListLoader />
    if (types.length === 0) {
      return <CouldNotLoad reason={reason} onRetry={reload} />
    }
    if (user.status === 'loading') return <ListLoader />
    if (user.status === 'missing') {
      return <CouldNotLoad reason={text('message.enableLocation')} onRetry={() => void user.askAgain()} />
    }
    return <FoundPlaces position={user.position} types={types} type={type} onRetry={user.locate} />
  }

  return (
    <SafeView>
      <CustomToolbar title={page.page_title || title} isBack isCorner={false} isLogo={false} />
      {types.length > 0 && <FilterRow type={type} onPress={() => void choose()} />}
      {draw()}
    </SafeView>
  )
}
