import { View } from 'react-native'
import { useBrandBackground } from './brandBackground'

/** Shown while the settings are read. */
export const Waiting = () => <View style={{ flex: 1, backgroundColor: useBrandBackground() }} />
