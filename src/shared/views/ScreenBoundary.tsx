import { Component, type ReactNode } from 'react'
import { logWarning } from '../log'

type ScreenBoundaryProps = {
  children: ReactNode
  /** Renders a replacement for a screen that threw an error. `retry` renders the screen itself again. */
  fallback?: (retry: () => void) => ReactNode
  /** Called when the screen has thrown an error. */
  onError?: () => void
}

/** Limits a rendering error to one screen. Without this, the error would crash the app on a phone. */
export class ScreenBoundary extends Component<ScreenBoundaryProps> {
  static getDerivedStateFromError = () => ({ hasFailed: true })
  state = { hasFailed: false }

  componentDidCatch(error: unknown) {
    logWarning('APP', 'A screen has failed to render:', error)
    this.props.onError?.()
  }

  private retry = () => this.setState({ hasFailed: false })

  render() {
    return this.state.hasFailed ? this.props.fallback?.(this.retry) : this.props.children
  }
}
