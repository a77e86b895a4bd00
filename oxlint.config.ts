import { defineConfig } from 'oxlint'
import type { OxlintOverride } from 'oxlint'

/** The floors of `src` from the ground up. A file imports from its own floor or from a lower one. */
const FLOORS = [
  ['core'],
  ['platform', 'localisation', 'assets'],
  ['network'],
  ['store', 'forms'],
  ['navigation'],
  ['components'],
  ['widgets'],
  ['screens'],
  ['app'],
]

/** Packages with native parts that draw or navigate. All others are for `src/platform` alone. */
const DRAWING = [
  'expo-image',
  'expo-linear-gradient',
  'expo-status-bar',
  'react-native-drawer-layout',
  'react-native-gesture-handler',
  'react-native-reanimated',
  'react-native-safe-area-context',
  'react-native-screens',
  'react-native-svg',
]

const native = {
  group: ['expo', 'expo-*', '@expo/*', 'react-native-*', '@react-native*/*', ...DRAWING.map((name) => `!${name}`)],
  message: 'Only src/platform uses native packages.',
}
/** A screen that pays with `run` can pay twice. */
const plainRun = {
  regex: '/store/run$',
  importNames: ['run'],
  message: 'A screen asks with useRun, which sends a change only once.',
}
const react = {
  regex: '^react(-native|-dom|-redux)?(/|$)',
  message: 'src/core knows neither React nor React Native.',
}
const sandbox = { regex: '^(\\.\\./)+sandbox/', message: 'The client knows nothing of the sandbox bank.' }

const client = {
  regex: `^(\\.\\./)+src/(${FLOORS.flat()
    .filter((folder) => folder !== 'localisation')
    .join('|')})/`,
  allowTypeImports: true,
  message: 'The sandbox bank checks the client with its own code.',
}

/** The deepest folder below a floor's own that still is checked. */
const DEPTHS = [1, 2, 3, 4]

/**
 * One override for each folder and depth, because "../" means another folder at each depth, patterns have no
 * look-ahead, and an override replaces a rule's options instead of adding to them.
 */
const floors = FLOORS.flatMap((folders, floor) =>
  folders.flatMap((folder) =>
    DEPTHS.map((depth): OxlintOverride => {
      const up = `^(\\.\\./){${depth}}`
      const higher = FLOORS.slice(floor + 1)
        .flat()
        .join('|')
      const patterns = [
        ...(higher ? [{ regex: `${up}(${higher})(/|$)`, message: `src/${folder} stands below that floor.` }] : []),
        ...(folder === 'platform' || folder === 'app' ? [] : [native]),
        ...(folder === 'core' ? [react] : []),
        ...(['components', 'widgets', 'screens'].includes(folder) ? [plainRun] : []),
        ...(folder === 'screens' && depth > 1
          ? [{ regex: `^(\\.\\./){${depth - 1}}[^.]`, message: 'Move down what two areas of screens need.' }]
          : []),
      ]
      return {
        files: [`src/${folder}/${'*/'.repeat(depth - 1)}*.{ts,tsx}`],
        rules: { 'no-restricted-imports': ['error', { patterns: [...patterns, sandbox] }] },
      }
    }),
  ),
)

export default defineConfig({
  plugins: ['typescript', 'unicorn', 'oxc', 'import', 'react', 'promise', 'vitest'],
  categories: { correctness: 'error' },
  options: { typeAware: true, denyWarnings: true },
  ignorePatterns: ['dist'],
  rules: {
    'import/no-cycle': ['error', { ignoreTypes: false }],
    'typescript/no-explicit-any': 'error',
    'typescript/no-floating-promises': 'error',
    'typescript/no-misused-promises': 'error',
    'react/rules-of-hooks': 'error',
    // Our records of functions don't use `this`.
    'typescript/unbound-method': 'off',
    // Server records are loose, and their members go into texts everywhere.
    'typescript/no-base-to-string': 'off',
    'typescript/restrict-template-expressions': 'off',
  },
  overrides: [
    {
      files: ['src/**'],
      rules: { 'no-console': 'error', 'no-restricted-globals': ['error', 'Buffer', 'crypto', 'process'] },
    },
    { files: ['src/core/log/logger.ts'], rules: { 'no-console': 'off' } },
    { files: ['src/**/*.test.*'], rules: { 'no-restricted-globals': 'off' } },
    ...floors,
    { files: ['sandbox/**'], rules: { 'no-restricted-imports': ['error', { patterns: [client] }] } },
    { files: ['sandbox/**/*.test.ts'], rules: { 'no-restricted-imports': 'off' } },
    {
      files: ['e2e/**'],
      rules: { 'vitest/expect-expect': ['error', { assertFunctionNames: ['expect', '**.waitFor'] }] },
    },
  ],
})
