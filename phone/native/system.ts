import { INSETS, SCREEN } from '../views.ts'
import { constants, events, mute } from './row.ts'
import type { Device, Rows } from './row.ts'

const screen = { ...SCREEN, scale: 3, fontScale: 1 }

const versions = { android: { Version: 35, Release: '15', uiMode: 'normal' }, ios: { osVersion: '18.0' } }

/** React Native's own modules, except for those that draw, store or send. */
export const system = ({ system: os, clock, fail, noted, views }: Device): Rows => {
  // The code that moves the side menu doesn't run here. With reduced motion, the menu just opens.
  const isMotionReduced = (take: (is: boolean) => void) => take(true)
  const links = { ...events, getInitialURL: async () => null, openURL: noted('openURL') }
  const own: Record<Device['system'], Rows['native']> = {
    android: {
      AccessibilityInfo: { announceForAccessibility: views.announce, isReduceMotionEnabled: isMotionReduced },
      IntentAndroid: links,
      ShareModule: { share: noted('share') },
      DeviceEventManager: { invokeDefaultBackPressHandler: noted('exitApp') },
    },
    ios: {
      AccessibilityManager: {
        ...events,
        announceForAccessibilityWithOptions: views.announce,
        getCurrentReduceMotionState: isMotionReduced,
      },
      LinkingManager: links,
      ActionSheetManager: {
        showShareActionSheetWithOptions(shared: object, _fail: () => void, succeed: (isShared: boolean) => void) {
          void noted('share')(shared)
          succeed(true)
        },
      },
    },
  }
  return {
    native: {
      ...own[os],
      PlatformConstants: constants({
        isTesting: false,
        reactNativeVersion: { major: 0, minor: 0, patch: 0 },
        systemName: 'iOS',
        interfaceIdiom: 'phone',
        ...versions[os],
      }),
      DeviceInfo: constants({ Dimensions: { window: screen, screen }, isEdgeToEdge: true }),
      SourceCode: constants({
        scriptURL: os === 'android' ? 'assets://index.android.bundle' : 'file:///app/main.jsbundle',
      }),
      I18nManager: {
        ...mute('allowRTL', 'forceRTL'),
        ...constants({ isRTL: false, doLeftAndRightSwapInRTL: true }),
      },
      AppState: { ...events, ...mute('getCurrentAppState'), ...constants({ initialAppState: 'active' }) },
      Appearance: { ...events, ...mute('setColorScheme'), getColorScheme: () => 'light' },
      KeyboardObserver: events,
      SoundManager: mute('playTouchSound'),
      StatusBarManager: {
        ...mute('setStyle', 'setHidden', 'setColor', 'setTranslucent'),
        ...constants({ HEIGHT: INSETS.top }),
      },
      ExceptionsManager: {
        reportException: ({ message, stack }: { message: string; stack: { methodName: string }[] }) =>
          fail([message, ...stack.slice(0, 8).map(({ methodName }) => methodName)].join('\n  at ')),
      },
      // Every flag is as React Native has it by default.
      NativeReactNativeFeatureFlagsCxx: new Proxy({}, { get: () => () => undefined }),
      NativeMicrotasksCxx: { queueMicrotask: (work: () => void) => void Promise.resolve().then(work) },
      NativeIdleCallbacksCxx: {
        requestIdleCallback: (work: (deadline: object) => void) =>
          clock.setTimeout(() => work({ didTimeout: false, timeRemaining: () => 50 })),
        cancelIdleCallback: clock.globals.clearTimeout,
      },
      NativePerformanceCxx: {
        now: clock.elapsed,
        ...mute('reportMark', 'reportMeasure', 'getMarkTime', 'clearMarks', 'clearMeasures'),
      },
    },
    expo: { ReaderSteps: {} },
    views: ['RCT', 'Android', 'ActivityIndicatorView', 'ModalHostView', 'PullToRefreshView', 'Switch'],
  }
}
