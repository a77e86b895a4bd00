import { spawnSync } from 'node:child_process'
import { globSync, mkdtempSync, readFileSync, rmSync, writeFileSync } from 'node:fs'
import { tmpdir } from 'node:os'
import { join } from 'node:path'

// Writes the notices that each copy of the app contains: NOTICES.md, and the licences of all packages in the app.

type Manifest = Readonly<{
  name: string
  license?: string
  author?: string | { name: string }
  dependencies?: Readonly<Record<string, string>>
}>
type SourceMap = Readonly<{ sections: readonly { map: { sources: readonly (string | null)[] } }[] }>

const readJson = <Content>(file: string) => JSON.parse(readFileSync(file, 'utf8')) as Content

/** The folders of all packages in the scripts for both phones and the browser. */
function findBundled() {
  const folder = mkdtempSync(join(tmpdir(), 'notices-'))
  const options = ['--platform', 'all', '--no-bytecode', '--source-maps', '--output-dir', folder]
  const env = { ...process.env, EXPO_OFFLINE: '1', EXPO_NO_TELEMETRY: '1' }
  const { status } = spawnSync('expo', ['export', ...options], { stdio: 'inherit', env })
  if (status !== 0) process.exit(1)
  const maps = globSync(`${folder}/**/*.map`).map((file) => readJson<SourceMap>(file))
  rmSync(folder, { recursive: true })
  const sources = maps.flatMap(({ sections }) => sections.flatMap(({ map }) => map.sources))
  return sources.flatMap((source) => /^\/(.*node_modules\/(?:@[^/]+\/)?[^/]+)/.exec(source ?? '')?.[1] ?? [])
}

/** The licence of a package, from its own files or, if it has none, from its package.json. */
function readLicence(folder: string) {
  const files = globSync(`${folder}/{LICENSE,LICENCE,License,license,licence,COPYING,NOTICE}*`).sort()
  if (files.length > 0) return files.map((file) => readFileSync(file, 'utf8').trim()).join('\n\n')
  const { license = 'No licence', author = 'its authors' } = readJson<Manifest>(`${folder}/package.json`)
  return `${license}, by ${typeof author === 'string' ? author : author.name}`
}

// Some of the app's direct dependencies contain only native code or files, so no script contains them.
const { dependencies = {} } = readJson<Manifest>('package.json')
const folders = new Set([...Object.keys(dependencies).map((name) => `node_modules/${name}`), ...findBundled()])
const byLicence = Map.groupBy([...folders].sort(), readLicence)
const parts = Array.from(byLicence, ([licence, users]) => {
  const names = new Set(users.map((folder) => readJson<Manifest>(`${folder}/package.json`).name))
  return `## ${[...names].join(', ')}\n\n${licence}\n`
})
writeFileSync('src/assets/notices.txt', [readFileSync('NOTICES.md', 'utf8'), '# Packages\n', ...parts].join('\n'))
