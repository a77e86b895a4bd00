import { Component } from 'react'
import type { ReactNode } from 'react'
import { logger } from '@/core/log/logger'

type Props = {
  children: ReactNode
  /** Replaces the children after an error; `retry` renders them again. */
  fallback: (retry: () => void) => ReactNode
}

/** Limits a render error to one part of the screen. Only a class can catch one. */
export class Boundary extends Component<Props, { hasFailed: boolean }> {
  override state = { hasFailed: false }

  static getDerivedStateFromError = () => ({ hasFailed: true })

  override componentDidCatch(error: unknown) {
    logger('A part can not be drawn', String(error))
  }

  retry = () => this.setState({ hasFailed: false })

  override render() {
    return this.state.hasFailed ? this.props.fallback(this.retry) : this.props.children
  }
}
