import { getConfig } from 'expo/config'
import { getDefaultConfig } from 'expo/metro-config'

const root = import.meta.dirname
const defaults = getDefaultConfig(root)

export default {
  ...defaults,
  // They hold whole answers of the bank, and would bury what the terminal tells a newcomer.
  server: { ...defaults.server, forwardClientLogs: false },
  transformer: {
    ...(defaults.transformer as object),
    // A module is run when it is first used. So a screen costs the start nothing until it is opened.
    getTransformOptions: async () => ({ transform: { experimentalImportSupport: false, inlineRequires: true } }),
  },
  resolver: {
    ...defaults.resolver,
    // The decoder of QR codes for browsers, and the licences that each copy of the app contains.
    assetExts: [...(defaults.resolver?.assetExts ?? []), 'wasm', 'txt'],
    // The generator's icon sets are 20,000 files.
    blockList: [defaults.resolver?.blockList ?? [], /[\\/]pictures[\\/]node_modules([\\/]|$)/].flat(),
  },
  // A web bundle contains app.config.ts. Without this, a build for one bank gets the cached settings of another.
  cacheVersion: JSON.stringify(getConfig(root).exp),
}
