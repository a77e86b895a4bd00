import { expect, test, vi } from 'vitest'
import { leaveResult } from './leaveResult'
import type { closeScreens, goHome, openRoute } from './navigator'
import type { leaveSession } from './session'

/** What was called, in its order. */
const { taken, noted } = vi.hoisted(() => {
  const calls: unknown[][] = []
  return {
    taken: calls,
    noted:
      (name: string) =>
      (...values: unknown[]) =>
        void calls.push([name, ...values]),
  }
})

vi.mock(import('./navigator'), () => ({
  closeScreens: noted('closeScreens') as typeof closeScreens,
  goHome: noted('goHome') as typeof goHome,
  returnTo: (name) => name !== 'PassbookScreen' && (taken.push(['returnTo', name]), true),
  isScreen: (name) => name !== '/app/profile',
  openRoute: noted('openRoute') as typeof openRoute,
}))
vi.mock(import('./session'), () => ({ leaveSession: noted('leaveSession') as unknown as typeof leaveSession }))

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
  ['success', { redirectScreen: 'TavcardDashboardScreen' }, [['closeScreens', 2]], 0],
  ['success', { redirectScreen: 'LoginScreen' }, [['leaveSession']], 0],
  ['success', { redirectScreen: '/app/profile?tab=1' }, [['goHome']], 0],
  [
    'success',
    { redirectScreen: 'FAQsScreen?page_id=1' },
    [['goHome'], ['openRoute', 'FAQsScreen?page_id=1', undefined]],
    0,
  ],
] as const)('after a %s, %j leads on by %j', (status, next, ways, refreshed) => {
  const onRefresh = vi.fn<() => void>()
  leaveResult(status, { ...next, onRefresh })
  expect([taken.splice(0), onRefresh.mock.calls.length]).toEqual([ways, refreshed])
})
