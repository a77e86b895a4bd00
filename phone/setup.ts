import { execFile } from 'node:child_process'
import { mkdtemp, rm } from 'node:fs/promises'
import { tmpdir } from 'node:os'
import { join } from 'node:path'
import { promisify } from 'node:util'
import type { TestProject } from 'vitest/node'

declare module 'vitest' {
  interface ProvidedContext {
    /** The folder of the exported scripts of both phones. */
    scripts: string
  }
}

/** Exports both phones' scripts once for all tests, as source text, which Node's engine can run. */
export default async function setup(project: TestProject) {
  const folder = await mkdtemp(join(tmpdir(), 'phones-'))
  const platforms = ['--platform', 'android', '--platform', 'ios']
  const options = ['export', ...platforms, '--no-bytecode', '--no-minify', '--output-dir', folder]
  const env = { ...process.env, NODE_ENV: 'production' as const, EXPO_OFFLINE: '1', EXPO_NO_TELEMETRY: '1' }
  await promisify(execFile)(process.execPath, ['node_modules/expo/bin/cli', ...options], { env })
  project.provide('scripts', folder)
  return () => rm(folder, { recursive: true })
}
