import { readFileSync } from 'node:fs'
import { expect, inject, test } from 'vitest'

type Metadata = { fileMetadata: Record<string, { assets: { path: string; ext: string }[] }> }

const { dependencies } = JSON.parse(readFileSync('package.json', 'utf8')) as { dependencies: object }

test.each(['android', 'ios'])('the app for %s contains the licence of each package (npm run notices)', (system) => {
  const folder = inject('scripts')
  const { fileMetadata } = JSON.parse(readFileSync(`${folder}/metadata.json`, 'utf8')) as Metadata
  const notices = fileMetadata[system]!.assets.find(({ ext }) => ext === 'txt')
  const text = readFileSync(`${folder}/${notices?.path}`, 'utf8')
  const named = Array.from(text.matchAll(/^## (.+)$/gm), ([, names = '']) => names.split(', ')).flat()
  expect(Object.keys(dependencies).filter((name) => !named.includes(name))).toEqual([])
})
