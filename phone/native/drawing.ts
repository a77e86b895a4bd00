import { readFileSync } from 'node:fs'
import { INSETS, SCREEN } from '../views.ts'
import { constants, events, mute } from './row.ts'
import type { Device, Rows } from './row.ts'

const versionOf = (name: string) =>
  JSON.parse(readFileSync(`node_modules/react-native-${name}/package.json`, 'utf8')).version

/** A value that the script shares with the animation thread, which doesn't exist here. */
function synchronizable(first: unknown) {
  let value = first
  const read = () => value
  return {
    __synchronizableRef: true,
    getDirty: read,
    getBlocking: read,
    setBlocking: (next: unknown) => (value = next),
  }
}

/** Wraps everything that the script passes to that thread, and never runs it. */
const worklets = new Proxy<Record<string, unknown>>(
  { createSynchronizable: synchronizable },
  {
    get: (own, name: string) =>
      own[name] ??
      ((value: unknown) => (/^(create|get.*Holder)/.test(name) ? { value, __serializableRef: true } : undefined)),
  },
)

/** Drawing, animations and touches. */
export const drawing = ({ system, clock, globals, views, noted }: Device): Rows => {
  const animated = {
    ...events,
    ...mute('createAnimatedNode', 'updateAnimatedNodeConfig', 'dropAnimatedNode'),
    ...mute('connectAnimatedNodes', 'disconnectAnimatedNodes', 'restoreDefaultValues'),
    ...mute('connectAnimatedNodeToView', 'disconnectAnimatedNodeFromView', 'connectAnimatedNodeToShadowNodeFamily'),
    ...mute('startOperationBatch', 'finishOperationBatch', 'stopAnimation', 'getValue', 'setAnimatedNodeValue'),
    ...mute('setAnimatedNodeOffset', 'flattenAnimatedNodeOffset', 'extractAnimatedNodeOffset'),
    ...mute('startListeningToAnimatedNodeValue', 'stopListeningToAnimatedNodeValue'),
    ...mute('addAnimatedEventToView', 'removeAnimatedEventFromView'),
    startAnimatingNode: (
      _id: number,
      _node: number,
      { toValue }: { toValue?: number },
      end: (result: object) => void,
    ) => clock.setTimeout(() => end({ finished: true, value: toValue }), 30),
  }
  /** The user cancels the dialog. */
  const picker = (name: string) => ({
    open: (options: unknown) => noted(name)(options).then(() => ({ action: 'dismissedAction' })),
    ...mute('dismiss'),
  })
  const fonts: string[] = []
  return {
    native: {
      [system === 'ios' ? 'NativeAnimatedTurboModule' : 'NativeAnimatedModule']: animated,
      NativeDOMCxx: views.dom,
      ImageLoader: {},
      RNCSafeAreaContext: constants({
        initialWindowMetrics: { insets: INSETS, frame: { x: 0, y: 0, ...SCREEN } },
      }),
      RNSModule: {},
      RNMapsAirModule: {},
      RNCWebViewModule: {},
      ...(system === 'android' && {
        RNCDatePicker: picker('pickDate'),
        RNCTimePicker: picker('pickTime'),
        RNCMaterialDatePicker: {},
        RNCMaterialTimePicker: {},
      }),
      RNGestureHandlerModule: {
        installUIRuntimeBindings: () => true,
        ...mute('createGestureHandler', 'attachGestureHandler', 'dropGestureHandler', 'flushOperations'),
        ...mute('setGestureHandlerConfig', 'updateGestureHandlerConfig', 'configureRelations'),
      },
      WorkletsModule: {
        ...mute('start'),
        installTurboModule() {
          Object.assign(globals, { __workletsModuleProxy: worklets, _WORKLETS_VERSION_CPP: versionOf('worklets') })
          return true
        },
      },
      ReanimatedModule: {
        installTurboModule() {
          const proxy = {
            getSettledUpdates: () => [],
            ...mute('setCSSEventHandler', 'setDynamicFeatureFlag', 'getStaticFeatureFlag', 'registerEventHandler'),
            ...mute('unregisterEventHandler', 'markNodeAsRemovable', 'unmarkNodeAsRemovable'),
          }
          Object.assign(globals, { __reanimatedModuleProxy: proxy, _REANIMATED_VERSION_CPP: versionOf('reanimated') })
          return true
        },
      },
    },
    expo: {
      ExpoFontLoader: { getLoadedFonts: () => fonts, loadAsync: async (name: string) => void fonts.push(name) },
      ExpoFontUtils: {},
      ExpoImage: { Image: class {}, ViewPrototypes: {}, prefetch: async () => true },
      ExpoLinearGradient: {},
      ExpoScreenOrientation: {},
    },
    views: [
      'AIRGoogleMap',
      'AIRMap',
      'RNMaps',
      'ViewManagerAdapter_',
      'RNCSafeArea',
      'RNCWebView',
      'RNDateTimePicker',
      'RNGestureHandler',
      'RNSScreen',
      'RNSVG',
    ],
  }
}
