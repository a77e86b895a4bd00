import { execFile } from 'node:child_process'
import {
  copyFileSync,
  existsSync,
  globSync,
  mkdirSync,
  mkdtempSync,
  readdirSync,
  readFileSync,
  rmSync,
  symlinkSync,
  writeFileSync,
} from 'node:fs'
import { tmpdir } from 'node:os'
import { basename, join } from 'node:path'
import { promisify } from 'node:util'
import { afterAll, beforeAll, expect, test, vi } from 'vitest'
import { SANDBOX, variableOf } from '../settings/build.ts'
import { NOTE } from './purpose.ts'

vi.setConfig({ testTimeout: 120_000 }) // Expo's tools take their time on a busy machine

const root = join(import.meta.dirname, '..')
const folder = mkdtempSync(join(tmpdir(), 'native-'))
afterAll(() => rmSync(folder, { recursive: true }))

type Env = Readonly<Record<string, string>>

const bank: Env = {
  ...Object.fromEntries(Object.keys(SANDBOX).map((name) => [variableOf(name), 'https://bank.example'])),
  BANK_ENVIRONMENT: 'production',
  BANK_VERSION: '2.3.4',
  BANK_BUILD_NUMBER: '56',
  BANK_APP_STORE_ID: '1234567890',
}
/** A test bank in a private network. */
const qa: Env = { BANK_ENVIRONMENT: 'qa', BANK_WEB_SERVICE_URL: 'http://10.0.0.9:9000/api/' }
const accounts = {
  GOOGLE_SERVICES: join(folder, 'google-services.json'),
  GOOGLE_SERVICES_IOS: join(folder, 'GoogleService-Info.plist'),
}

/** Runs Node in a project, as the tools of both phones do. */
async function run(flavour: string, env: Env, ...options: string[]) {
  const { PATH, HOME } = process.env
  const own = { PATH, HOME, NODE_ENV: 'production' as const, CI: '1', EXPO_OFFLINE: '1', EXPO_NO_TELEMETRY: '1' }
  return promisify(execFile)(process.execPath, options, { cwd: join(folder, flavour), env: { ...own, ...env } })
}

/** Generates the projects of a flavour beside each other, out of links to the repository. */
async function generate(flavour: string, env: Env) {
  const place = join(folder, flavour)
  mkdirSync(place)
  copyFileSync(join(root, 'package.json'), join(place, 'package.json')) // Expo changes it
  for (const name of ['app.config.ts', 'react-native.config.js', 'native', 'settings', 'src', 'node_modules']) {
    symlinkSync(join(root, name), join(place, name))
  }
  await run(
    flavour,
    { ...bank, ...env, BANK_FLAVOUR: flavour },
    'node_modules/expo/bin/cli',
    'prebuild',
    '--no-install',
  )
}

beforeAll(async () => {
  writeFileSync(accounts.GOOGLE_SERVICES, '{}')
  writeFileSync(accounts.GOOGLE_SERVICES_IOS, '<plist><dict></dict></plist>')
  await Promise.all([generate('consumer', accounts), generate('partner', {}), generate('csr', qa)])
}, 900_000)

const read = (...path: string[]) => readFileSync(join(folder, ...path), 'utf8')
const all = (text: string, pattern: RegExp) => Array.from(text.matchAll(pattern), ([, found = '']) => found)

/** How stores and phones identify the apps. */
function identityOf(flavour: string) {
  const ios = readdirSync(join(folder, flavour, 'ios'))
    .find((name) => name.endsWith('.xcodeproj'))!
    .replace(/\..*/, '')
  const gradle = read(flavour, 'android/app/build.gradle')
  const plist = read(flavour, 'ios', ios, 'Info.plist')
  const value = (key: string) => new RegExp(`<key>${key}</key>\\s*<string>(.*)</string>`).exec(plist)?.[1]
  const [id] = all(read(flavour, 'ios', `${ios}.xcodeproj/project.pbxproj`), /PRODUCT_BUNDLE_IDENTIFIER = "(.+)"/g)
  return {
    android: [
      ...all(read(flavour, 'android/app/src/main/res/values/strings.xml'), /"app_name">(.+?)</g),
      ...all(gradle, /(?:applicationId|versionName|versionCode) ["']?([^"'\n]+)/g),
    ],
    ios: [value('CFBundleDisplayName'), id, value('CFBundleVersion'), value('CFBundleShortVersionString')],
    appStore: [value('AppStoreID'), value('AppStoreCountry')],
  }
}

test.each([
  ['consumer', 'VLMPay'],
  ['partner', 'VLMPay Agent'],
  ['csr', 'VLMPay Csr'],
])('the app for %s is called %s, and has the version of its build', (flavour, name) => {
  const id = `com.vlmpay.${flavour}`
  expect(identityOf(flavour)).toEqual({
    android: [name, id, '56', '2.3.4'],
    ios: [name, id, '56', '2.3.4'],
    appStore: ['1234567890', 'mm'],
  })
})

test('each app has its own icon', () => {
  for (const icon of [
    'ios/*/Images.xcassets/AppIcon.appiconset/*.png',
    'android/app/src/main/res/mipmap-xxxhdpi/*_foreground.webp',
  ]) {
    const files = globSync(`*/${icon}`, { cwd: folder })
    expect(new Set(files.map((file) => read(file))).size).toBe(3)
  }
})

/** Permissions for the app's features, and for the switch "Storage" on phones before Android 13. */
const PERMISSIONS = [
  'ACCESS_COARSE_LOCATION',
  'ACCESS_FINE_LOCATION',
  'ACCESS_NETWORK_STATE',
  'ACCESS_WIFI_STATE',
  'CAMERA',
  'INTERNET',
  'POST_NOTIFICATIONS',
  'READ_CONTACTS',
  'RECEIVE_BOOT_COMPLETED',
  'USE_BIOMETRIC',
  'USE_FINGERPRINT',
  'VIBRATE',
  'WRITE_EXTERNAL_STORAGE',
]

/** What the project takes from packages: React Native's list, or Expo's by "resolve". */
async function linked(platform: string, list = 'react-native-config', env: Env = {}) {
  const script = "require('expo/bin/autolinking')"
  const options = ['expo-modules-autolinking', list, '--json', '--platform', platform]
  return (await run('consumer', env, '--no-warnings', '--eval', script, ...options)).stdout
}

test('the app and its packages ask only for the permissions that it needs', async () => {
  const manifest = read('consumer/android/app/src/main/AndroidManifest.xml')
  const lists = await Promise.all([linked('android'), linked('android', 'resolve')])
  const places = all(lists.join(), /"sourceDir":\s*"(.+?)"/g)
  const packages = places.map((place) => join(place, 'src/main/AndroidManifest.xml'))
  expect(packages.length).toBeGreaterThan(20)
  const asked = [manifest, ...packages.filter(existsSync).map((file) => readFileSync(file, 'utf8'))].flatMap((text) =>
    all(text, /<uses-permission[^>]*android:name="android\.permission\.(\w+)"/g),
  )
  const removed = all(manifest, /"android\.permission\.(\w+)" tools:node="remove"/g)
  expect([...new Set(asked).difference(new Set(removed))].sort()).toEqual(PERMISSIONS)
})

test.each(['android', 'ios'])(
  'a build for %s fails without the variables that its project was made with',
  async (system) => {
    // Gradle and Xcode call it in this way.
    const script = ['node_modules/expo-constants/scripts/getAppConfig.js', '.', system, system, 'false', 'production']
    const build = (env: Env) => run('partner', env, ...script)
    await expect(build({})).rejects.toThrow(/is for production, partner 2.3.4 \(56\)/)
    await expect(build({ ...bank, BANK_FLAVOUR: 'csr' })).rejects.toThrow(/are for production, csr/)
    await build({ ...bank, BANK_FLAVOUR: 'partner' })
    expect(JSON.parse(read('partner', system, 'app.config'))).toMatchObject({ extra: { environment: 'production' } })

    writeFileSync(join(folder, 'partner', system, NOTE), 'sandbox, consumer 1.0.0 (1)')
    await expect(build({})).rejects.toThrow('A release needs BANK_ENVIRONMENT')
  },
)

test('the settings for a newer script are printed only if the environment is set', async () => {
  const print = (env: Env) => run('consumer', env, 'node_modules/expo/bin/cli', 'config', '--type', 'public', '--json')
  await expect(print({})).rejects.toThrow('A release needs BANK_ENVIRONMENT')
  expect(JSON.parse((await print({ ...bank, BANK_FLAVOUR: 'consumer' })).stdout)).toMatchObject({
    extra: { environment: 'production' },
  })
})

test('iPhones get their messages from Firebase, if the build has an account for it', async () => {
  const startOf = (flavour: string) => read(...globSync(`${flavour}/ios/*/AppDelegate.swift`, { cwd: folder }))
  expect(startOf('consumer')).toContain('FirebaseApp.configure()')
  expect(startOf('partner')).not.toContain('Firebase')

  const [, variable = ''] = /^ENV\['(\w+)'\] = '1'/.exec(read('consumer/ios/Podfile')) ?? []
  expect(await linked('ios', 'react-native-config', { [variable]: '1' })).toContain('react-native-firebase')
  expect(await linked('ios')).not.toContain('react-native-firebase')
})

test('a release is optimised, which keeps text messages with OTPs out of the log', () => {
  const gradle = read('consumer/android/app/build.gradle')
  expect(gradle).toContain('getDefaultProguardFile("proguard-android-optimize.txt")')
  expect(gradle).toContain('native/release.gradle')
})

test('Android compiles the package for text messages with the same SDK as all others', () => {
  const gradle = read('consumer/node_modules/react-native-otp-verify/android/build.gradle')
  const [, sdk] = /compileSdkVersion safeExtGet\('(\w+)'/.exec(gradle) ?? []
  expect(read('consumer/android/build.gradle')).toContain(`ext.${sdk} = ext.compileSdkVersion`)
})

test.each([
  [
    "doesn't repeat a payment by itself",
    'MainApplication',
    /super\.onCreate\(\)\s+com\.vlmpay\.(SentOnce)\.always\(this\)/,
  ],
  ['accepts messages only from the app itself', 'MainActivity', /class MainActivity : com\.vlmpay\.(OwnMessages)\(\)/],
])('Android %s', (_, file, use) => {
  const [start = ''] = globSync(`consumer/android/app/src/main/java/**/${file}.kt`, { cwd: folder })
  const [, name = ''] = use.exec(read(start)) ?? []
  const [, classes = ''] = /java\.srcDir '(.+)'/.exec(read('consumer/native/release.gradle')) ?? []
  expect(existsSync(join(folder, 'consumer/android/app', classes, `com/vlmpay/${name}.java`))).toBe(true)
})

test('Android gives no web page the camera', async () => {
  const { dependencies } = JSON.parse(await linked('android')) as {
    dependencies: Record<string, { platforms: { android: { packageImportPath: string; packageInstance: string } } }>
  }
  const { packageImportPath, packageInstance } = dependencies['react-native-webview']!.platforms.android
  const [, path = '', name] = /^import (.+\.(\w+));$/.exec(packageImportPath) ?? []
  expect(packageInstance).toBe(`new ${name}()`)
  expect(read('consumer/native/java', `${path.replaceAll('.', '/')}.java`)).toContain('request.deny()')
})

test('on Android, no other app can show its own login over this one', () => {
  const manifest = read('consumer/android/app/src/main/AndroidManifest.xml')
  expect(manifest).toMatch(/<activity android:name="\.MainActivity"[^>]* android:taskAffinity=""/)
})

test("Android's backups contain no data of the app", () => {
  expect(read('consumer/android/app/src/main/AndroidManifest.xml')).toContain('android:allowBackup="false"')
})

test("both phones get the app's own modules", async () => {
  const [, folders = ''] =
    /^expo\.inlineModules\.watchedDirectories=(.+)$/m.exec(read('consumer/android/gradle.properties')) ?? []
  const place = join(folder, 'consumer/android/own')
  const options = ['--kotlin-files-mirror-directory', `${place}/files`, '--inline-modules-list-directory', place]
  const command = ['expo-modules-autolinking', 'mirror-kotlin-inline-modules', ...options]
  const script = "require('expo/bin/autolinking')"
  await run('consumer', {}, '--no-warnings', '--eval', script, ...command, '--watched-directories-serialized', folders)
  const list = read('consumer/android/own/ExpoInlineModulesList.kt')
  for (const name of ['WebPages', 'Downloads', 'ReaderSteps']) expect(list).toContain(`com.vlmpay.${name}::class`)
  // A release renames all classes but those that are kept.
  const [, home] = /^package (.+)$/m.exec(list) ?? []
  expect(read('consumer/native/release.pro')).toContain(`-keep class ${home}.ExpoInlineModulesList`)

  const [project = ''] = globSync('consumer/ios/*.xcodeproj/project.pbxproj', { cwd: folder })
  expect(read(project)).toMatch(/path = "?\.\.\/native\/modules"?;/)
})

test("iPhones get the app's own modules, which Swift can compile together with the generated files", async () => {
  const [project = ''] = globSync('consumer/ios/*.xcodeproj', { cwd: folder })
  const options = ['--target', 'ios/Provider.swift', '--target-name', basename(project, '.xcodeproj')]
  const command = [
    'generate-modules-provider',
    ...options,
    '--podfile-properties-file-path',
    'ios/Podfile.properties.json',
  ]
  const script = "require('expo/bin/autolinking')"
  await run('consumer', {}, '--no-warnings', '--eval', script, 'expo-modules-autolinking', ...command)
  const own = ['WebPages', 'ReaderSteps']
  for (const name of own) expect(read('consumer/ios/Provider.swift')).toContain(`module: ${name}.self`)

  // All files of an app have to import a module with the same access.
  const generated = globSync('consumer/ios/**/*.swift', { cwd: folder })
  const files = [...generated, ...own.map((name) => `consumer/native/modules/${name}.swift`)]
  const imports = new Set(files.flatMap((file) => all(read(file), /^((?:\w+ )?import \w+)$/gm)))
  const modules = [...imports].map((line) => line.split(' ').at(-1))
  expect(modules).toEqual([...new Set(modules)])
})

test('only a build for an unencrypted bank may send unencrypted requests', () => {
  const manifest = (flavour: string) => read(flavour, 'android/app/src/main/AndroidManifest.xml')
  expect(manifest('csr')).toContain('android:usesCleartextTraffic="true"')
  expect(manifest('consumer')).toContain('android:usesCleartextTraffic="false"')
  const plist = (flavour: string) => read(...globSync(`${flavour}/ios/*/Info.plist`, { cwd: folder }))
  // If "NSAllowsLocalNetworking" stood beside it, as in other builds, iPhones would ignore it.
  expect(plist('csr')).toMatch(/<dict>\s*<key>NSAllowsArbitraryLoads<\/key>\s*<true\/>\s*<\/dict>/)
  expect(plist('consumer')).toMatch(/<key>NSAllowsArbitraryLoads<\/key>\s*<false\/>/)
})

test('maps use the keys of the build', () => {
  const [delegate = ''] = globSync('consumer/ios/*/AppDelegate.swift', { cwd: folder })
  expect(read(delegate)).toContain('GMSServices.provideAPIKey("https://bank.example")')
  const manifest = read('consumer/android/app/src/main/AndroidManifest.xml')
  expect(manifest).toContain('"com.google.android.geo.API_KEY" android:value="https://bank.example"')
})
