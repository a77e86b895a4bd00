import type { ExpoConfig } from 'expo/config'
import { buildSettings } from './settings/build.ts'

const config: ExpoConfig = {
  name: 'Mobile Money',
  slug: 'mobile-money',
  scheme: 'reduvoviva',
  version: '1.0.0',
  orientation: 'portrait',
  userInterfaceStyle: 'automatic',
  platforms: ['android', 'ios', 'web'],
  web: { bundler: 'metro', output: 'single' },
  extra: buildSettings(process.env),
}

export default config
