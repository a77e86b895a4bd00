import { getConfig } from 'expo/config'
import { getDefaultConfig } from 'expo/metro-config'

const root = import.meta.dirname

export default {
  ...getDefaultConfig(root),
  // A web bundle contains app.config.ts. Without this, a build for one bank gets the cached settings of another.
  cacheVersion: JSON.stringify(getConfig(root).exp),
}
