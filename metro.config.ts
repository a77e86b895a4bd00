import { getConfig } from 'expo/config'
import { getDefaultConfig } from 'expo/metro-config'

const root = import.meta.dirname
const defaults = getDefaultConfig(root)

export default {
  ...defaults,
  // These logs contain whole answers of the bank, and would hide the instructions for new testers.
  server: { ...defaults.server, forwardClientLogs: false },
  transformer: {
    ...(defaults.transformer as object),
    // A module runs when it is first used, so a screen doesn't slow the start down.
    getTransformOptions: async () => ({ transform: { experimentalImportSupport: false, inlineRequires: true } }),
  },
  resolver: {
    ...defaults.resolver,
    // The decoder of QR codes for browsers, and the licences that each copy of the app contains.
    assetExts: [...(defaults.resolver?.assetExts ?? []), 'wasm', 'txt'],
    // The icon sets for `pictures` have 20,000 files.
    blockList: [defaults.resolver?.blockList ?? [], /[\\/]pictures[\\/]node_modules([\\/]|$)/].flat(),
  },
  // A web bundle contains app.config.ts. Without this, a build for one bank gets the cached settings of another.
  cacheVersion: JSON.stringify(getConfig(root).exp),
}
