import { getDefaultConfig } from 'expo/metro-config'
import root from '../../metro.config.ts'

const defaults = getDefaultConfig(import.meta.dirname)

/** Builds this page in the same way as the app. */
export default {
  ...defaults,
  transformer: { ...(defaults.transformer as object), getTransformOptions: root.transformer.getTransformOptions },
  watchFolders: [new URL('../..', import.meta.url).pathname],
}
