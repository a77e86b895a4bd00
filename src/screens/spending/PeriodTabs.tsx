import { View } from 'react-native'
import { RadioButton } from '@/components/choices/RadioButton'
import { SideScroll } from '@/components/layout/SideScroll'
import { useTheme } from '@/components/theme'
import { getTitle } from '@/localisation/localised'
import { useText } from '@/localisation/strings'
import { moveFocus, tabStop } from '@/platform/screen/moveFocus'
import type { SpendingPage } from './configuration'
import type { PeriodName } from './periods'

type Props = { filters: SpendingPage['filters']; chosen: PeriodName; onChoose: (name: PeriodName) => void }

/** The periods to choose from, such as the week or the month. */
export function PeriodTabs({ filters, chosen, onChoose }: Props) {
  const { space, touch } = useTheme()
  const text = useText()
  return (
    // From edge to edge, so that a period that is cut off shows that there are more.
    <View
      role="radiogroup"
      aria-label={text('spendings.period')}
      onKeyDown={moveFocus}
      style={{ marginHorizontal: -space(4) }}
    >
      <SideScroll current={filters.findIndex(({ name }) => name === chosen)}>
        {filters.map(({ name, label }, index) => (
          <RadioButton
            key={name}
            label={getTitle(label).toUpperCase()}
            isChosen={name === chosen}
            {...tabStop(name === chosen)}
            onPress={() => onChoose(name)}
            style={{
              marginVertical: space(1), // for the ring of a keyboard's focus
              marginStart: space(index === 0 ? 4 : 2),
              marginEnd: index === filters.length - 1 ? space(4) : 0,
              paddingHorizontal: space(2),
              borderRadius: touch / 2,
            }}
          />
        ))}
      </SideScroll>
    </View>
  )
}
