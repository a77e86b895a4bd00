import { configure } from '@testing-library/react'
import { vi } from 'vitest'

// A busy machine needs more than the usual second.
configure({ asyncUtilTimeout: 10_000 })

// Tests of components press what they have found at once. Journeys show that a user has to pause.
vi.mock('@/platform/screen/pressGuard', async (load) => ({ ...(await load<object>()), acceptsPress: () => true }))

class Observer {
  observe() {}
  unobserve() {}
  disconnect() {}
}
// What the window of the tests lacks: rows that slide aside ask about motion, and screens watch their size.
Object.assign(window, { matchMedia: () => ({ matches: false, addEventListener() {} }), ResizeObserver: Observer })
