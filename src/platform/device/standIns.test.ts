import { afterEach, expect, test, vi } from 'vitest'
import { getEnv } from '../app/build'
import { askBiometric } from './biometrics'
import { pickPhones } from './contacts'

vi.mock('../app/build', async (load) => {
  const build = await load<typeof import('../app/build')>()
  return { ...build, getEnv: vi.fn<typeof build.getEnv>(build.getEnv) }
})
afterEach(() => vi.unstubAllGlobals())

test.each([
  ['sandbox', '09 250 000 002', 'confirmed'],
  ['production', undefined, 'BIOMETRIC_ERROR_NO_HARDWARE'],
] as const)(
  'in a browser, users of the %s bank can choose the contact %s, and their fingerprint gives %s',
  async (name, number, fingerprint) => {
    vi.mocked(getEnv).mockReturnValue(name)
    vi.stubGlobal('confirm', () => true)
    expect((await pickPhones(async ([first]) => first))?.[0]?.number).toBe(number)
    expect(await askBiometric('Confirm fingerprint', 'Cancel')).toBe(fingerprint)
  },
)
