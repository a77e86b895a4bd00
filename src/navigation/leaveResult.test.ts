import { expect, test, vi } from 'vitest'
import { leaveResult, returnsBelow } from './leaveResult'
import type { closeScreens, goHome, openRoute } from './navigator'
import type { leaveSession } from './session'

/** The calls, in their order. */
const { called, record } = vi.hoisted(() => {
  const calls: unknown[][] = []
  return {
    called: calls,
    record:
      (name: string) =>
      (...values: unknown[]) =>
        void calls.push([name, ...values]),
  }
})

vi.mock(import('./navigator'), () => ({
  closeScreens: record('closeScreens') as typeof closeScreens,
  goHome: record('goHome') as typeof goHome,
  returnTo: (name) => name !== 'PassbookScreen' && (called.push(['returnTo', name]), true),
  isScreen: (name) => name !== '/app/profile',
  openRoute: record('openRoute') as typeof openRoute,
}))
vi.mock(import('./session'), () => ({ leaveSession: record('leaveSession') as unknown as typeof leaveSession }))

test.each([
  ['success', {}, [['goHome']], 1],
  ['failed', { isLogout: true }, [['leaveSession']], 1],
  ['success', { redirectScreen: 'DashboardScreen', isLogout: true }, [['goHome']], 0],
  [
    'success',
    { redirectScreen: 'DashboardScreen', fromScreen: 'BankAccountListScreen' },
    [['returnTo', 'BankAccountListScreen']],
    1,
  ],
  [
    'failed',
    { redirectScreen: 'DashboardScreen', fromScreen: 'BankAccountListScreen' },
    [['returnTo', 'BankAccountListScreen']],
    0,
  ],
  ['success', { redirectScreen: 'any', fromScreen: 'PassbookScreen' }, [['goHome']], 1],
  ['success', { redirectScreen: 'any', fromScreen: 'TransactionDetailViewScreen' }, [['closeScreens', 3]], 1],
  ['success', { redirectScreen: 'DashboardScreen', fromScreen: 'FormScreenNew' }, [['closeScreens', 2]], 1],
  ['success', { redirectScreen: 'TavcardDashboardScreen' }, [['closeScreens', 2]], 0],
  ['success', { redirectScreen: 'LoginScreen' }, [['leaveSession']], 0],
  ['success', { redirectScreen: '/app/profile?tab=1' }, [['goHome']], 0],
  [
    'success',
    { redirectScreen: 'FAQsScreen?page_id=1' },
    [['goHome'], ['openRoute', 'FAQsScreen?page_id=1', undefined]],
    0,
  ],
] as const)('after a %s, with %j, the user leaves the result by %j', (status, next, ways, refreshed) => {
  const onRefresh = vi.fn<() => void>()
  leaveResult(status, { ...next, onRefresh })
  expect([called.splice(0), onRefresh.mock.calls.length]).toEqual([ways, refreshed])
})

test.each([
  ['BankAccountListScreen', 'DashboardScreen', true],
  ['FormScreenNew', 'DashboardScreen', true],
  ['FormScreenNew', undefined, false],
  ['ServiceListScreenV2', 'DashboardScreen', false],
])(
  'after a payment from %s to %s, the button says "Back" instead of "Back to home": %s',
  (fromScreen, redirectScreen, isBack) => {
    expect(returnsBelow({ fromScreen, redirectScreen })).toBe(isBack)
  },
)
