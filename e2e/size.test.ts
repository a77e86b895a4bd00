import { readFile } from 'node:fs/promises'
import { join } from 'node:path'
import { gzipSync } from 'node:zlib'
import { expect, inject, test } from 'vitest'

/** In kB, compressed. Users pay for this data, and wait for it on a weak network. */
const SIZE = 469

test('the scripts that load before the first screen have not grown by more than a tenth', async () => {
  const page = await readFile(join(inject('client'), 'index.html'), 'utf8')
  const scripts = Array.from(page.matchAll(/<script[^>]* src="([^"]+)"/g), ([, path = '']) => path)
  const sizes = await Promise.all(
    scripts.map(async (path) => gzipSync(await readFile(join(inject('client'), path))).length / 1000),
  )
  expect(sizes).not.toEqual([])
  expect(sizes.reduce((sum, size) => sum + size)).toBeLessThan(1.1 * SIZE)
})
