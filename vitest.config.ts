import { defineConfig } from 'vitest/config'
import { buildSettings } from './settings/build.ts'

/** Client code runs as in the web bundle: the same aliases, file endings and constants. */
const client = {
  logLevel: 'error' as const, // otherwise every Expo file warns that its source map lacks the source
  resolve: {
    alias: [
      { find: /^@\//, replacement: `${import.meta.dirname}/src/` },
      { find: /^react-native$/, replacement: 'react-native-web' },
      // As Expo's bundler does for browsers.
      {
        find: /^@react-native\/assets-registry\/registry$/,
        replacement: 'react-native-web/dist/modules/AssetRegistry',
      },
      { find: /^expo$/, replacement: 'expo-modules-core' }, // the same exports without the bundler's set-up
    ],
    mainFields: ['module', 'main'],
    extensions: ['.web.tsx', '.web.ts', '.web.js', '.tsx', '.ts', '.mjs', '.js', '.json'],
  },
  define: { __DEV__: 'false' },
}
const shared = {
  testTimeout: 120_000, // an encrypted store takes its time on a busy machine
  env: { APP_MANIFEST: JSON.stringify({ extra: buildSettings({}) }) },
  server: { deps: { inline: [/expo/, /react-native/, /react-navigation/] } },
}

export default defineConfig({
  test: {
    projects: [
      {
        ...client,
        test: { ...shared, name: 'unit', include: ['{src,sandbox,settings,native,scripts}/**/*.test.ts'] },
      },
      {
        ...client,
        test: {
          ...shared,
          name: 'components',
          include: ['src/**/*.test.tsx'],
          environment: 'jsdom',
          globals: true,
          setupFiles: 'scripts/window.ts',
        },
      },
      {
        test: {
          name: 'phone',
          include: ['phone/**/*.test.ts'],
          globalSetup: 'phone/setup.ts',
          testTimeout: 120_000,
        },
      },
      {
        test: {
          name: 'browser',
          include: ['e2e/**/*.test.ts'],
          globalSetup: 'e2e/setup.ts',
          testTimeout: 120_000,
          hookTimeout: 60_000,
          expect: { poll: { timeout: 10_000 } }, // a busy machine needs more than the usual second
          maxWorkers: '75%', // of the cores: a browser keeps more than one busy
          sequence: { groupOrder: 1 }, // a browser beside every other worker would make times unsteady
        },
      },
    ],
  },
})
