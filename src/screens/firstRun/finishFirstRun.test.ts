import { expect, test, vi } from 'vitest'
import { goBack, navigateReset } from '@/navigation/navigator'
import { AppCache } from '@/store/preferences'
import { finishFirstRun } from './finishFirstRun'

const isFirstScreen = vi.hoisted(() => vi.fn<() => boolean>())
vi.mock(import('@/navigation/navigator'), () => ({
  goBack: vi.fn<typeof goBack>(),
  navigateReset: vi.fn<typeof navigateReset>(),
  isFirstScreen,
  isScreen: (name) => name === 'KitScreen',
}))

type Situation = { isInside: boolean; isFirst?: boolean; screenName?: string }

test.each<[Situation, target: string | undefined]>([
  [{ isInside: true }, undefined],
  [{ isInside: true, isFirst: true }, 'DashboardScreen'],
  [{ isInside: false }, 'LoginScreen'],
  [{ isInside: false, screenName: 'KitScreen' }, 'KitScreen'],
  [{ isInside: true, screenName: 'NoSuchScreen' }, undefined],
  [{ isInside: false, isFirst: true, screenName: 'NoSuchScreen' }, 'LoginScreen'],
])(
  'with %j the introduction ends with the screen %s, or goes back',
  ({ isInside, isFirst = false, screenName }, target) => {
    vi.mocked(navigateReset).mockClear()
    vi.mocked(goBack).mockClear()
    isFirstScreen.mockReturnValue(isFirst)
    AppCache.set({ KEY_IsLogin: isInside, KEY_PREF_FIRST_TIME: true })
    finishFirstRun({ screenName })
    expect(vi.mocked(navigateReset).mock.calls.map(([name]) => name)).toEqual(target ? [target] : [])
    expect(goBack).toHaveBeenCalledTimes(target ? 0 : 1)
    expect(AppCache.get('KEY_PREF_FIRST_TIME')).toBe(false)
  },
)
