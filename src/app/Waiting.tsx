import { View } from 'react-native'
import { useBrandGround } from './brandGround'

/** While the settings are read. */
export const Waiting = () => <View style={{ flex: 1, backgroundColor: useBrandGround() }} />
