import { expect, test, vi } from 'vitest'
import { leaveResult } from './leaveResult'
import { closeScreens, goHome, openRoute } from './navigator'
import { leaveSession } from './session'

vi.mock(import('./navigator'), () => ({
  closeScreens: vi.fn<typeof closeScreens>(),
  goHome: vi.fn<typeof goHome>(),
  isScreen: (name) => name !== '/app/profile',
  openRoute: vi.fn<typeof openRoute>(),
}))
vi.mock(import('./session'), () => ({ leaveSession: vi.fn<typeof leaveSession>(async () => {}) }))

const ways = { closeScreens, goHome, openRoute, leaveSession }

test.each([
  ['success', {}, ['goHome'], 1],
  ['failed', { isLogout: true }, ['leaveSession'], 1],
  ['success', { redirectScreen: 'DashboardScreen', isLogout: true }, ['goHome'], 0],
  ['success', { redirectScreen: 'DashboardScreen', fromScreen: 'BankAccountListScreen' }, ['closeScreens', 2], 1],
  ['failed', { redirectScreen: 'DashboardScreen', fromScreen: 'BankAccountListScreen' }, ['closeScreens', 2], 0],
  ['success', { redirectScreen: 'any', fromScreen: 'TransactionDetailViewScreen' }, ['closeScreens', 3], 1],
  ['success', { redirectScreen: 'TavcardDashboardScreen' }, ['closeScreens', 2], 0],
  ['success', { redirectScreen: 'LoginScreen' }, ['leaveSession'], 0],
  ['success', { redirectScreen: '/app/profile?tab=1' }, ['goHome'], 0],
  ['success', { redirectScreen: 'FAQsScreen?page_id=1' }, ['openRoute', 'FAQsScreen?page_id=1'], 0],
] as const)('after a %s, %j leads on by %j', (status, next, way, refreshed) => {
  const onRefresh = vi.fn<() => void>()
  leaveResult(status, { ...next, onRefresh })
  const taken = Object.entries(ways).flatMap(([name, run]) =>
    vi
      .mocked(run as (...values: unknown[]) => unknown)
      .mock.calls.splice(0)
      .map((values) => [name, ...values]),
  )
  expect([taken, onRefresh.mock.calls.length]).toEqual([[way], refreshed])
})
