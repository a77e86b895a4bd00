import { View } from 'react-native'
import type { StyleProp, ViewStyle } from 'react-native'
import { dashedFrame } from '../layout/dashedFrame'
import { useStyles } from '../theme'
import { TextView } from './TextView'

const GAP = 5

type Props = {
  /** An example of a password or a PIN. */
  finalString: string
  style?: StyleProp<ViewStyle>
}

/** Shows the characters of a code with gaps, in the order in which the user types them. */
export const RotateNumberWidget = ({ finalString, style }: Props) => (
  <View style={[useStyles(dashedFrame), { direction: 'ltr' }, style]}>
    <TextView
      kind="figure"
      weight="bold"
      color="accentText"
      style={{ textAlign: 'center', letterSpacing: GAP, marginStart: GAP }}
      testLabel="tvRotateNumber"
    >
      {finalString}
    </TextView>
  </View>
)
