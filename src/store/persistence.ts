import { deepFreeze } from '@/core/values/freeze'
import { logger } from '@/core/log/logger'
import { BuildOptions } from '@/platform/app/build'
import { storage } from '@/platform/storage/plainStorage'
import { seal, unseal } from './seal'
import { keyOf, livesOf } from './settings'
import { firstState } from './state'
import type { Slices } from './state'
import { store } from './container'

const { WebServiceUrl, SocketURL } = BuildOptions.url

/**
 * Whoever changes the stored shape raises the number, and turns the old shape into the new one in `read`. What was
 * stored for a bank at other addresses isn't read.
 */
const VERSION = ['1', WebServiceUrl, SocketURL].join(' ')

type Entries = Readonly<Record<string, unknown>>
type Slice = 'preference' | 'CacheReducer'
/** What is stored together: entries by slice and key, by the name they are stored under. */
type Parts = Readonly<Record<string, Entries>>

const SEALED = 'sealed'
const PLAIN = 'plain'
const ANSWERS = `${SEALED}.answers`
const PUBLIC_ANSWERS = 'cms'
const isSealed = (part: string) => part.startsWith(SEALED)

/** Where a value is stored; nowhere if it lives in memory only. */
function partOf(slice: Slice, key: string) {
  if (slice === 'CacheReducer') return key.startsWith('cms/') ? PUBLIC_ANSWERS : ANSWERS
  const photo = `${SEALED}.${keyOf('KEY_USER_AVATAR')}`
  return { sealed: SEALED, photo, alone: `${SEALED}.${key}`, open: key, plain: PLAIN, memory: undefined }[livesOf(key)]
}

/** Whose settings they are; every sealed part says so. */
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

/** Writes what has changed, after what is being written already. */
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
 * Stores all changes now. Await it before a restart; false means that the settings could not be stored. What is large, and
 * may find no room, comes from the bank again.
 */
export function flush(): Promise<boolean> {
  clearTimeout(timer)
  timer = undefined
  writing = writing.then(writeChanges)
  return writing
}

/** Brings back the stored settings and answers, and stores every change from then on. */
export async function restore() {
  const names = Object.keys(partsOf(firstState))
  const [settings = {}, ...others] = await Promise.all(names.map(readOrNothing))
  // A full phone may have taken one part of a new user's, and kept another of the last one's.
  const fitting = others.filter((entries) => !(USER in entries) || entries[USER] === settings[USER])
  accept(deepFreeze(Object.assign({}, settings, ...fitting)))
  // Earlier versions sealed what is plain now, and the next write leaves it out there.
  written = { ...partsOf(store.getState()), [PLAIN]: others[names.indexOf(PLAIN) - 1] ?? {} }
  // Changes made in one go are gathered into one write.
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
