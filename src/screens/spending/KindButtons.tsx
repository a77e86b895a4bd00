import { View } from 'react-native'
import { SPENDINGS } from '@/assets/images'
import { TouchableButton } from '@/components/buttons/TouchableButton'
import { Picture } from '@/components/pictures/Picture'
import { useTheme } from '@/components/theme'
import { useText } from '@/localisation/strings'
import { moveFocus, tabStop } from '@/platform/screen/moveFocus'
import type { Kind } from './configuration'

const pictures = { ring: SPENDINGS.IC_PIE_CHART, columns: SPENDINGS.IC_BAR_CHART }

type Props = { kinds: readonly Kind[]; chosen: Kind; onChoose: (kind: Kind) => void }

/** Lets the user see the chart by time or by service. */
export function KindButtons({ kinds, chosen, onChoose }: Props) {
  const { icon, uiColors } = useTheme()
  const text = useText()
  return (
    <View role="radiogroup" aria-label={text('spendings.chart')} onKeyDown={moveFocus} style={{ flexDirection: 'row' }}>
      {kinds.toReversed().map((kind) => (
        <TouchableButton
          key={kind}
          role="radio"
          label={text(`spendings.${kind}`)}
          aria-checked={kind === chosen}
          {...tabStop(kind === chosen)}
          onPress={() => onChoose(kind)}
          style={{ alignItems: 'center' }}
        >
          <Picture
            source={pictures[kind]}
            width={icon.row}
            height={icon.row}
            tint={kind === chosen ? uiColors.accent : uiColors.textMuted}
          />
        </TouchableButton>
      ))}
    </View>
  )
}
