import { View } from 'react-native'
import { TextView } from '@/components/text/TextView'
import { appVersion, buildNumber } from '@/platform/device/deviceInfo'
import { getEnv } from '@/platform/app/build'

const labels: Readonly<Record<string, string | undefined>> = { uat: 'UAT', preproduction: 'PREX' }

/** Shows testers which environment of the bank they use. */
export function Ribbon() {
  const label = labels[getEnv()]
  if (!label) return null
  return (
    <View
      pointerEvents="none"
      style={{
        position: 'absolute',
        bottom: 25,
        right: -60,
        width: '50%',
        backgroundColor: 'rgba(0, 0, 0, 0.4)',
        transform: [{ rotate: '-45deg' }],
      }}
    >
      <TextView kind="caption" color="white" style={{ textAlign: 'center' }}>
        {`${label}-${appVersion()}(${buildNumber})`}
      </TextView>
    </View>
  )
}
