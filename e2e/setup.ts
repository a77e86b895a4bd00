import { execFile } from 'node:child_process'
import { mkdtemp, rm } from 'node:fs/promises'
import { tmpdir } from 'node:os'
import { join } from 'node:path'
import { promisify } from 'node:util'
import type { TestProject } from 'vitest/node'
import { installChromium } from './chromium.ts'

declare module 'vitest' {
  interface ProvidedContext {
    /** The folder of the exported client. */
    client: string
  }
}

/** Stand in the exported client where each test puts its own. */
export const PLACEHOLDERS = { bank: 'http://bank.invalid', flavour: 'flavour-of-the-test' }

/** Exports the client once for all tests. */
export default async function setup(project: TestProject) {
  installChromium()
  const folder = await mkdtemp(join(tmpdir(), 'client-'))
  const { bank, flavour } = PLACEHOLDERS
  const env = {
    ...process.env,
    EXPO_OFFLINE: '1',
    EXPO_NO_TELEMETRY: '1',
    BANK_FLAVOUR: flavour,
    BANK_WEB_SERVICE_URL: `${bank}/api/`,
    BANK_SOCKET_URL: bank,
    BANK_IP_ECHO_URL: `${bank}/ip`,
    BANK_IMAGE_SERVER: bank,
    BANK_TIME_SERVERS: `${bank} ${bank}`,
    BANK_STORE_URL: `${bank}/store`,
    BANK_UPDATE_URL: `${bank}/update`,
  }
  const options = ['node_modules/expo/bin/cli', 'export', '--platform', 'web', '--output-dir', folder]
  await promisify(execFile)(process.execPath, options, { env })
  project.provide('client', folder)
  return () => rm(folder, { recursive: true })
}
