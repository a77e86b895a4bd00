import { spawnSync } from 'node:child_process'
import { cpSync, mkdirSync, mkdtempSync, readdirSync, rmSync, symlinkSync, writeFileSync } from 'node:fs'
import { tmpdir } from 'node:os'
import { dirname, join } from 'node:path'
import { beforeAll, expect, test } from 'vitest'

/** A file, what it imports, and a part of lint's message, if lint refuses it. */
const planted: [file: string, imported: string, objection?: string][] = [
  ['src/core/time/a.ts', '@/store/session', 'no higher floor'],
  ['src/store/a.ts', '@/forms/page/types', 'no higher floor'],
  ['src/forms/open/a.test.ts', '@/banking/payment/runSteps', 'no higher floor'],
  ['src/store/b.ts', '../navigation/navigator', 'begins with "@/"'],
  ['src/banking/payment/steps/a.ts', '../../../components/theme', 'begins with "@/"'],
  ['src/widgets/form/a.ts', '../../core/values/paths', 'begins with "@/"'],
  ['src/platform/device/a.ts', '../../app/routes', 'begins with "@/"'],
  ['src/platform/device/b.ts', '../app/build'],
  ['src/widgets/form/b.ts', '@/core/values/paths'],
  ['src/screens/home/a.ts', '../login/road', 'two areas'],
  ['src/screens/home/menu/a.ts', '../../login/road', 'two areas'],
  ['src/screens/home/b.ts', '@/screens/login/loginSteps', 'nor to its own'],
  ['src/screens/home/menu/b.ts', '../sections'],
  ['src/components/text/a.ts', 'expo-camera', 'native packages'],
  ['src/screens/home/c.ts', 'expo-file-system/legacy', 'native packages'],
  ['src/screens/home/d.ts', '@expo/vector-icons/Feather', 'native packages'],
  ['src/widgets/report/a.ts', 'react-native-gesture-handler/ReanimatedSwipeable'],
  ['src/store/d.ts', '@/core/../navigation/navigator', 'detour'],
  ['src/screens/home/e.ts', './../login/road', 'detour'],
  ['src/app/a.ts', 'expo-camera', 'native packages'],
  ['src/platform/device/c.ts', 'expo-camera'],
  ['src/screens/payment/a.ts', '@/store/run', 'useRun'],
  ['src/navigation/a.ts', '@/store/run'],
  ['src/screens/payment/b.ts', '@/forms/open/samples.testing', 'tests alone'],
  ['src/network/a.ts', './stubBank.testing', 'tests alone'],
  ['src/network/a.test.ts', './stubBank.testing'],
  ['src/core/text/a.ts', 'react', 'neither React'],
  ['src/store/c.ts', '../../sandbox/users.ts', 'sandbox bank'],
  ['sandbox/a.ts', '../src/core/money/amounts.ts', 'its own code'],
]

type Found = Readonly<{ filename: string; code: string; help?: string }>
let found: readonly Found[]

// In a copy of the project's folders, without their files.
beforeAll(() => {
  const root = dirname(import.meta.dirname)
  const copy = mkdtempSync(join(tmpdir(), 'floors-'))
  for (const entry of readdirSync(join(root, 'src'), { recursive: true, withFileTypes: true })) {
    if (entry.isDirectory()) mkdirSync(join(entry.parentPath.replace(root, copy), entry.name), { recursive: true })
  }
  for (const name of ['oxlint.config.ts', 'package.json']) cpSync(join(root, name), join(copy, name))
  symlinkSync(join(root, 'node_modules'), join(copy, 'node_modules'), 'junction')
  for (const [file, imported] of planted) {
    mkdirSync(dirname(join(copy, file)), { recursive: true })
    writeFileSync(join(copy, file), `import { run } from '${imported}'\nexport const used = run\n`)
  }
  const lint = [join(root, 'node_modules/oxlint/bin/oxlint'), '--format=json', 'src', 'sandbox']
  const { stdout } = spawnSync(process.execPath, lint, { cwd: copy, encoding: 'utf8' })
  rmSync(copy, { recursive: true })
  found = (JSON.parse(stdout) as { diagnostics: Found[] }).diagnostics
}, 60_000)

test.each(planted)('%s imports %s', (file, _imported, objection) => {
  const expected = (objection ? [objection] : []).map((words) => expect.stringContaining(words))
  const objections = found.filter(({ filename, code }) => filename === file && code.includes('no-restricted-imports'))
  expect(objections.map(({ help }) => help)).toEqual(expected)
})
