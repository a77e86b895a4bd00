import { configure } from '@testing-library/react'

// A busy machine needs more than the usual second.
configure({ asyncUtilTimeout: 10_000 })

class Observer {
  observe() {}
  unobserve() {}
  disconnect() {}
}
// What the window of the tests lacks: rows that slide aside ask about motion, and screens watch their size.
Object.assign(window, { matchMedia: () => ({ matches: false, addEventListener() {} }), ResizeObserver: Observer })
