import { View } from 'react-native'
import Svg, { Polygon } from 'react-native-svg'
import { useAppWindow } from '@/platform/screen/appWindow'
import { isRightToLeft } from '@/platform/screen/direction'
import { tabStop } from '@/platform/screen/moveFocus'
import { SideScroll } from '../layout/SideScroll'
import { TextView } from '../text/TextView'
import { useStyles, useTheme } from '../theme'
import type { Theme } from '../theme'

const makeLooks = ({ colors, uiColors }: Theme) => ({
  previous: { background: uiColors.accentBackground, color: 'white' } as const,
  active: { background: colors.darkGrey, color: 'white' } as const,
  next: { background: uiColors.chip, color: 'textMuted' } as const,
})

type Props = {
  data: readonly { label: string }[]
  /** The current step, from 0. */
  selectedIndex?: number
}

/** The steps of a long task, as arrows that lead into each other. The current one stays visible. */
export function StepIndicatorWidget({ data, selectedIndex = 0 }: Props) {
  const { uiColors, radius, size, space } = useTheme()
  const { width } = useAppWindow()
  const looks = useStyles(makeLooks)
  const lookOf = (index: number) =>
    looks[index === selectedIndex ? 'active' : index < selectedIndex ? 'previous' : 'next']
  const height = size(40)
  const tip = size(15)
  /** Six steps with short names fill the window. */
  const minWidth = (width - tip) / 6 - tip

  return (
    <View style={{ padding: space(1), borderWidth: 1, borderColor: uiColors.border, borderRadius: radius.field }}>
      <SideScroll current={selectedIndex} {...tabStop(true)}>
        {data.map(({ label }, index) => {
          const { background, color } = lookOf(index)
          return (
            <View key={index} style={{ flexDirection: 'row', height }}>
              {index > 0 && <Joint from={lookOf(index - 1).background} to={background} height={height} tip={tip} />}
              <View
                style={{
                  flexGrow: 1,
                  minWidth,
                  paddingHorizontal: space(1),
                  justifyContent: 'center',
                  backgroundColor: background,
                }}
              >
                <TextView
                  isWording
                  color={color}
                  aria-current={index === selectedIndex ? 'step' : undefined}
                  testLabel={`tv${label}`}
                  style={{ textAlign: 'center' }}
                >
                  {label}
                </TextView>
              </View>
            </View>
          )
        })}
      </SideScroll>
    </View>
  )
}

const GAP = 2

type JointProps = { from: string; to: string; height: number; tip: number }

/** The tip of one arrow in the notch of the next. */
function Joint({ from, to, height, tip }: JointProps) {
  const width = tip + GAP
  const middle = height / 2
  return (
    <Svg width={width} height={height} style={isRightToLeft() && { transform: [{ scaleX: -1 }] }}>
      <Polygon points={`0,0 ${tip},${middle} 0,${height}`} fill={from} />
      <Polygon points={`${GAP},0 ${width},0 ${width},${height} ${GAP},${height} ${width},${middle}`} fill={to} />
    </Svg>
  )
}
