import { deepFreeze } from '@/core/values/freeze'
import { logger } from '@/core/log/logger'
import { BuildOptions } from '@/platform/app/build'
import { storage } from '@/platform/storage/plainStorage'
import { seal, unseal } from './seal'
import { keyOf, storageOf } from './settings'
import { firstState } from './state'
import type { Slices } from './state'
import { store } from './container'

const { WebServiceUrl, SocketURL } = BuildOptions.url

/**
 * If you change the stored shape, raise the number, and convert the old shape in `read`. Data that was stored for a
 * bank at other addresses isn't read.
 */
const VERSION = ['1', WebServiceUrl, SocketURL].join(' ')

type Entries = Readonly<Record<string, unknown>>
type Slice = 'preference' | 'CacheReducer'
/** Entries that are stored together, by the part's name in the storage. An entry's name is its slice and key. */
type Parts = Readonly<Record<string, Entries>>

const SEALED = 'sealed'
const PLAIN = 'plain'
const ANSWERS = `${SEALED}.answers`
const PUBLIC_ANSWERS = 'cms'
const isSealed = (part: string) => part.startsWith(SEALED)

/** The part in which a value is stored; `undefined` if it stays in memory only. */
function partOf(slice: Slice, key: string) {
  if (slice === 'CacheReducer') return key.startsWith('cms/') ? PUBLIC_ANSWERS : ANSWERS
  const photo = `${SEALED}.${keyOf('KEY_USER_AVATAR')}`
  const parts = { sealed: SEALED, photo, alone: `${SEALED}.${key}`, open: key, plain: PLAIN, memory: undefined }
  return parts[storageOf(key)]
}

/** The user to whom the settings belong. Every encrypted part contains it. */
const USER = `preference/${keyOf('LOGINUSERNAME')}`

function partsOf(state: Slices): Parts {
  const parts: Record<string, Record<string, unknown>> = { [SEALED]: {}, [ANSWERS]: {}, [PUBLIC_ANSWERS]: {} }
  for (const slice of ['preference', 'CacheReducer'] as const) {
    for (const [key, value] of Object.entries(state[slice] ?? {})) {
      const part = partOf(slice, key)
      if (part) (parts[part] ??= {})[`${slice}/${key}`] = value
    }
  }
  const user = parts[SEALED]![USER]
  for (const part of Object.keys(parts).filter(isSealed)) parts[part]![USER] = user
  return parts
}

const isSame = (a: Entries = {}, b: Entries = {}) => {
  const keys = Object.keys(a)
  return keys.length === Object.keys(b).length && keys.every((key) => a[key] === b[key])
}

async function read(part: string): Promise<Entries> {
  const text = await storage.get(part)
  if (!text) return {}
  const { version, entries } = JSON.parse(isSealed(part) ? await unseal(text) : text)
  return version === VERSION ? entries : {}
}

const readOrNothing = (part: string) =>
  read(part).catch((error): Entries => {
    logger(`Stored ${part} can't be read`, String(error))
    return {}
  })

async function write(part: string, entries: Entries) {
  const text = JSON.stringify({ version: VERSION, entries })
  await storage.set(part, isSealed(part) ? await seal(text) : text)
}

let written: Parts = {}
let timer: ReturnType<typeof setTimeout> | undefined
let writing = Promise.resolve(true)

/** Writes the parts that have changed. Returns whether all settings are stored. */
async function writeChanges() {
  const parts = partsOf(store.getState())
  const changed = Object.entries(parts).filter(([part, entries]) => !isSame(entries, written[part]))
  await Promise.all(
    changed.map(async ([part, entries]) => {
      try {
        await write(part, entries)
        written = { ...written, [part]: entries }
      } catch (error) {
        logger(`${part} can't be stored`, String(error))
      }
    }),
  )
  return [SEALED, PLAIN].every((part) => isSame(parts[part], written[part]))
}

/**
 * Stores all changes now. Await it before a restart. Returns false if the settings couldn't be stored. Large data
 * doesn't count: if there is no space for it, the bank sends it again.
 */
export function flush(): Promise<boolean> {
  clearTimeout(timer)
  timer = undefined
  writing = writing.then(writeChanges)
  return writing
}

/** Restores the stored settings and answers, and stores every change from then on. */
export async function restore() {
  const names = Object.keys(partsOf(firstState))
  const [settings = {}, ...others] = await Promise.all(names.map(readOrNothing))
  // If the phone was full, some parts may still belong to the last user. They are ignored.
  const fitting = others.filter((entries) => !(USER in entries) || entries[USER] === settings[USER])
  accept(deepFreeze(Object.assign({}, settings, ...fitting)))
  // Earlier versions encrypted settings that are plain now, so the plain part may have to be written first.
  written = { ...partsOf(store.getState()), [PLAIN]: others[names.indexOf(PLAIN) - 1] ?? {} }
  // Changes that are made at once are written together.
  store.subscribe(() => (timer ??= setTimeout(() => void flush(), 0)))
}

function accept(entries: Entries) {
  const values: Record<Slice, Record<string, unknown>> = { preference: {}, CacheReducer: {} }
  for (const [name, value] of Object.entries(entries)) {
    const [slice, key] = [name.slice(0, name.indexOf('/')) as Slice, name.slice(name.indexOf('/') + 1)]
    values[slice][key] = value
  }
  store.dispatch({ type: 'SAVE_OBJECT_PREFERENCE', object: values.preference })
  store.dispatch({ type: 'SAVE_OBJECT_CACHE', object: values.CacheReducer })
}
