import { configure } from '@testing-library/react'
import { vi } from 'vitest'

// A busy machine needs more than the usual second.
configure({ asyncUtilTimeout: 10_000 })

// Component tests press each control at once. The journeys test that a user has to wait.
vi.mock('@/platform/screen/pressGuard', async (load) => ({ ...(await load<object>()), acceptsPress: () => true }))

class Observer {
  observe() {}
  unobserve() {}
  disconnect() {}
}
// The window of the tests lacks these: swiped rows ask for reduced motion, and screens observe their size.
Object.assign(window, { matchMedia: () => ({ matches: false, addEventListener() {} }), ResizeObserver: Observer })
