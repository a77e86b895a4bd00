import { rm } from 'node:fs/promises'
import type { TestProject } from 'vitest/node'
import { installChromium } from './chromium.ts'
import { exportClient } from './exported.ts'

declare module 'vitest' {
  interface ProvidedContext {
    /** The folder of the exported client. */
    client: string
  }
}

/** Exports the client once for all tests. */
export default async function setup(project: TestProject) {
  installChromium()
  const folder = await exportClient()
  project.provide('client', folder)
  return () => rm(folder, { recursive: true })
}
