import { randomUUID } from 'node:crypto'
import { device as deviceRows } from './device.ts'
import { drawing } from './drawing.ts'
import { EventEmitter, NativeModule, SharedObject, SharedRef } from './expo.ts'
import { files } from './files.ts'
import { messages } from './messages.ts'
import { network } from './network.ts'
import { printer } from './printer.ts'
import type { Device } from './row.ts'
import { storage } from './storage.ts'
import { system } from './system.ts'

const TABLES = [system, drawing, storage, network, files, printer, deviceRows, messages]

/** Native parts that only the app's own build has. */
const NOT_IN_EXPO_GO = [
  'WebPages',
  'Downloads',
  'ReaderSteps',
  'OtpVerify',
  'SunmiPrinterLibrary',
  'ExpoInAppUpdates',
  'NativeRNFBTurboApp',
  'NativeRNFBTurboMessaging',
]

/** Provides the phone's native side to the script. */
export function install(device: Device) {
  const tables = TABLES.map((table) => table(device))
  const isThere = ([name]: [string, unknown]) => !device.isExpoGo || !NOT_IN_EXPO_GO.includes(name)
  const rowsOf = (kind: 'native' | 'expo') =>
    tables.flatMap((table) => Object.entries(table[kind] ?? {})).filter(isThere)
  const modules = Object.fromEntries(
    rowsOf('expo').map(([name, own]) => [name, Object.assign(new NativeModule(), own)]),
  )
  const views = tables.flatMap((table) => table.views ?? [])
  const hasView = (name: string) => views.some((start) => name.startsWith(start))
  const { manager } = device.views
  Object.assign(device.globals, {
    nativeFabricUIManager: {
      ...manager,
      createNode(...[tag, name, ...rest]: Parameters<typeof manager.createNode>) {
        if (!hasView(name)) device.fail(`There is no native view ${name}`)
        return manager.createNode(tag, name, ...rest)
      },
    },
    __nativeComponentRegistry__hasComponent: hasView,
    nativeModuleProxy: Object.fromEntries(rowsOf('native')),
    expo: {
      EventEmitter,
      NativeModule,
      SharedObject,
      SharedRef,
      modules,
      uuidv4: randomUUID,
      getViewConfig: (name: string) =>
        modules[name] ? Object.assign({ validAttributes: {}, directEventTypes: {} }, modules[name]) : null,
      reloadAppAsync: device.noted('reload'),
    },
  })
}
