import { View } from 'react-native'
import { useBrandGround } from './brandGround'

/** While the settings are read. */
export const Waiting = () => <View role="progressbar" style={{ flex: 1, backgroundColor: useBrandGround() }} />
