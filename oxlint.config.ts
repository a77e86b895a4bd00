import { readdirSync } from 'node:fs'
import { defineConfig } from 'oxlint'
import type { OxlintOverride } from 'oxlint'

/** The floors of `src`, the lowest first. A file imports from its own floor or from a lower one. */
const FLOORS = [
  ['core'],
  ['platform', 'localisation', 'assets'],
  ['network'],
  ['store'],
  ['forms'],
  ['banking'],
  ['navigation'],
  ['components'],
  ['widgets'],
  ['screens'],
  ['app'],
]
const FOLDERS = FLOORS.flat()

const NATIVE = ['expo', 'expo-*', '@expo/*', 'react-native-*', '@react-native*/*']

/** Packages with native parts that draw or navigate. Only `src/platform` may use others. */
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

const roomsOf = (folder: string) => readdirSync(`${import.meta.dirname}/src/${folder}`)
const strays = roomsOf('').filter((name) => !FOLDERS.includes(name) && !name.startsWith('.'))
if (strays.length > 0) throw new Error(`On no floor of src: ${strays.join(', ')}`)

const anyOf = (names: readonly string[]) => `(${names.join('|')})(/|$)`

/** Other folders are imported by "@/", and only from this floor or a lower one. Within a folder, paths are relative. */
function importRules(folder: string, floor: number) {
  const higher = FLOORS.slice(floor + 1).flat()
  // One step up leads to a room of the own floor, which may have the name of another floor: "platform/app".
  const notRooms = FOLDERS.filter((name) => !roomsOf(folder).includes(name))
  return [
    {
      regex: `^@/${anyOf([folder, ...higher])}`,
      message: `From src/${folder}, "@/" leads to no higher floor, nor to its own.`,
    },
    {
      regex: `^\\.\\./${anyOf(notRooms)}|^(\\.\\./){2,}${anyOf([...FOLDERS, 'src'])}`,
      message: 'An import that leaves its floor begins with "@/".',
    },
  ]
}

/** Other imports that are forbidden, and where. */
const FORBIDDEN = [
  {
    from: FOLDERS.filter((folder) => folder !== 'platform'),
    group: [...NATIVE, ...DRAWING.map((name) => `!${name}`)].flatMap((name) => [name, `${name}/**`]),
    message: 'Only src/platform uses native packages.',
  },
  {
    from: FOLDERS.filter((folder) => folder !== 'platform'),
    regex: '^react-native$',
    importNames: ['Dimensions', 'useWindowDimensions'],
    message: 'In a wide browser the app has only a column of the window: ask useAppWindow.',
  },
  {
    from: ['navigation', 'widgets', 'screens', 'app'],
    regex: '^react-native$',
    importNames: ['Text', 'TextInput', 'Pressable', 'TouchableOpacity', 'Button', 'Switch', 'Image', 'Modal', 'Alert'],
    message: 'src/components has one that is guarded against double taps, or draws words as they are.',
  },
  {
    from: ['components', 'widgets', 'screens'],
    regex: '^@/store/run(\\.ts)?$',
    importNames: ['run'],
    message: 'A screen asks with useRun, which sends a change only once.',
  },
  {
    from: ['screens'],
    regex: `^(\\.\\./)+${anyOf(roomsOf('screens'))}`,
    message: 'Move down what two areas of screens need.',
  },
  {
    from: ['core'],
    regex: '^react(-native|-dom|-redux)?(/|$)',
    message: 'src/core knows neither React nor React Native.',
  },
  { from: FOLDERS, regex: '[^.]/\\.\\./|^\\./\\.\\./', message: 'A detour hides where an import leads.' },
  { from: FOLDERS, regex: '^(\\.\\./)+(sandbox|e2e)/', message: 'The client knows nothing of the sandbox bank.' },
]
const testHelpers = { regex: '\\.test(ing)?(\\.tsx?)?$', message: 'That file is for tests alone.' }

const client = {
  regex: `^(@|(\\.\\./)+src)/${anyOf(FOLDERS.filter((folder) => folder !== 'localisation'))}`,
  allowTypeImports: true,
  message: 'The sandbox bank checks the client with its own code.',
}

/** What the phones' engine lacks, though types and browsers have it. */
const NOT_ON_PHONES = [
  { property: 'toSorted', message: 'Sort a copy.' },
  { object: 'Array', property: 'fromAsync' },
  { object: 'RegExp', property: 'escape' },
]

const restrict = (files: string, patterns: object[]): OxlintOverride => ({
  files: [files],
  rules: { 'no-restricted-imports': ['error', { patterns }] },
})

/** An override replaces a rule's options instead of adding to them, so each has all of its floor's patterns. */
const floors = FLOORS.flatMap((folders, floor) =>
  folders.flatMap((folder) => {
    const forbidden = FORBIDDEN.flatMap(({ from, ...pattern }) => (from.includes(folder) ? [pattern] : []))
    const patterns = [...importRules(folder, floor), ...forbidden]
    return [
      restrict(`src/${folder}/**`, [...patterns, testHelpers]),
      restrict(`src/${folder}/**/*.{test,testing}.*`, patterns),
    ]
  }),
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
    // The bank's records have no exact types, and their values are used in texts everywhere.
    'typescript/no-base-to-string': 'off',
    'typescript/restrict-template-expressions': 'off',
  },
  overrides: [
    {
      files: ['src/**'],
      rules: {
        'no-console': 'error',
        'no-restricted-globals': ['error', 'Buffer', 'crypto', 'process'],
        'no-restricted-properties': ['error', ...NOT_ON_PHONES],
      },
    },
    { files: ['src/core/log/logger.ts'], rules: { 'no-console': 'off' } },
    { files: ['src/**/*.{test,testing}.*'], rules: { 'no-restricted-globals': 'off' } },
    ...floors,
    restrict('sandbox/**', [client]),
    { files: ['sandbox/**/*.test.ts'], rules: { 'no-restricted-imports': 'off' } },
    {
      files: ['phone/**'],
      rules: { 'vitest/expect-expect': ['error', { assertFunctionNames: ['expect', 'phone.see*'] }] },
    },
    {
      files: ['e2e/**'],
      rules: { 'vitest/expect-expect': ['error', { assertFunctionNames: ['expect', '**.waitFor', 'untilToast'] }] },
    },
  ],
})
