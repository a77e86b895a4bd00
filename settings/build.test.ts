import { readFileSync } from 'node:fs'
import { expect, test } from 'vitest'
import { Flavour, flavourRow } from '@/core/constants/flavours'
import { buildSettings, SANDBOX, variableOf } from './build.ts'

const given = Object.fromEntries(Object.keys(SANDBOX).map((name) => [variableOf(name), 'given']))
const complete = { ...given, BANK_FLAVOUR: 'consumer' }
const without = (name: string) => ({ ...complete, [name]: undefined })

test.each([
  ['production', 'BANK_SHARED_SECRET1'],
  ['production', 'BANK_RED_PACKET_URL'],
  ['qa', 'BANK_WEB_SERVICE_URL'],
])('a build for %s fails without %s', (environment, missing) => {
  expect(() => buildSettings({ ...without(missing), BANK_ENVIRONMENT: environment })).toThrow(missing)
})

test('a build names all variables that are missing', () => {
  const env = { ...complete, BANK_ENVIRONMENT: 'uat', BANK_VERSION: '', BANK_QR_KEY: undefined }
  expect(() => buildSettings(env)).toThrow('This build needs BANK_VERSION, BANK_QR_KEY')
})

test('an environment without red packets needs no address for them, and the sandbox needs nothing', () => {
  const { RedPacketUrl } = buildSettings({ ...without('BANK_RED_PACKET_URL'), BANK_ENVIRONMENT: 'qa' })
  expect(RedPacketUrl).toBe('')
  expect(buildSettings({})).toEqual(SANDBOX)
})

test.each([
  { BANK_IMAGE_SERVER: 'https://bank.example' },
  { BANK_TIME_SERVERS: 'http://time.example https://time.example' },
  { BANK_SHARED_SECRET3: 'secret' },
  { BANK_AGENTS_POST: 'Basic token' },
])('a build with %j fails if BANK_ENVIRONMENT is missing', (env) => {
  expect(() => buildSettings(env)).toThrow('BANK_ENVIRONMENT')
  expect(buildSettings({ ...env, BANK_ENVIRONMENT: 'sandbox' })).toMatchObject({ environment: 'sandbox' })
})

test.each(['production', 'sandbox'])(
  "a build for the bank's own %s refuses the public secrets of the sandbox",
  (environment) => {
    const bank = { ...complete, BANK_ENVIRONMENT: environment, BANK_WEB_SERVICE_URL: 'https://bank.example/api/' }
    expect(buildSettings(bank)).toMatchObject({ environment, customerPost: 'given' })
    for (const name of ['sharedSecret1', 'qrKey', 'privateKeyApp', 'customerPost'] as const) {
      for (const value of [SANDBOX[name], undefined]) {
        expect(() => buildSettings({ ...bank, [variableOf(name)]: value })).toThrow(variableOf(name))
      }
    }
  },
)

test.each(['BANK_WEB_SERVICE_URL', 'BANK_SOCKET_URL', 'BANK_TIME_SERVERS'])(
  'only a build for tests accepts an unencrypted %s',
  (name) => {
    for (const address of ['http://bank.example', 'ws://bank.example', 'https://bank.example http://bank.example']) {
      expect(() => buildSettings({ ...complete, BANK_ENVIRONMENT: 'uat', [name]: address })).toThrow(name)
      buildSettings({ ...complete, BANK_ENVIRONMENT: 'qa', [name]: address })
    }
  },
)

test('an app contains only the credentials of its own users, and needs no others', () => {
  const names = ['customer', 'agents', 'csr'] as const
  for (const flavour of [...Object.values(Flavour).flat(), 'halvarddemo']) {
    const own = flavourRow(flavour).basicToken
    const others = names.filter((name) => name !== own)
    const bank = { ...complete, BANK_ENVIRONMENT: 'production', BANK_FLAVOUR: flavour }
    const settings = buildSettings(bank)
    expect([settings[`${own}Get`], settings[`${own}Post`]]).toEqual(['given', 'given'])
    for (const name of others) expect([settings[`${name}Get`], settings[`${name}Post`]]).toEqual(['', ''])
    const missing = others.flatMap((name) => [variableOf(`${name}Get`), variableOf(`${name}Post`)])
    expect(buildSettings({ ...bank, ...Object.fromEntries(missing.map((name) => [name, undefined])) })).toEqual(
      settings,
    )
  }
})

test('a build accepts only flavours that the app knows', () => {
  for (const flavour of [...Object.values(Flavour).flat(), 'halvarddemo']) {
    expect(buildSettings({ BANK_FLAVOUR: flavour })).toEqual({ ...SANDBOX, flavour })
  }
  for (const flavour of ['customer', 'agent', 'Partner', 'csrpreprod']) {
    expect(() => buildSettings({ BANK_FLAVOUR: flavour })).toThrow(`not ${flavour}`)
  }
})

test('on phones, every address of the sandbox is that of the computer that runs it', () => {
  const settings = JSON.stringify(buildSettings({ SANDBOX_URL: 'http://192.168.0.7:4600' }))
  expect(settings).not.toMatch(/localhost|127\.0/)
})

const read = (file: string) => readFileSync(new URL(`../${file}`, import.meta.url), 'utf8')
const found = (file: string, pattern: RegExp) => Array.from(read(file).matchAll(pattern), ([name]) => name)

test('.env.example explains every variable of a build, and no other', () => {
  const explained = Array.from(read('.env.example').matchAll(/^# .+\n([A-Z\d_]+)=/gm), ([, name]) => name)
  const files = found('app.config.ts', /(?<=const \{.*)\b[A-Z_]+\b(?=.*\} = process\.env)/g)
  const signing = found('native/release.gradle', /ANDROID_[A-Z_]+/g)
  const others = found('settings/build.ts', /(?<=\benv\.)[A-Z_]+/g)
  const used = [...Object.keys(SANDBOX).map(variableOf), ...others, ...files, ...signing]
  expect(new Set(explained)).toEqual(new Set(used))
  expect(explained).toHaveLength(found('.env.example', /^[^#\n]+=/gm).length)
})
