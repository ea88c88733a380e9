import { Component, type ReactNode } from 'react'
import { log } from '../log'

type ScreenBoundaryProps = {
  children: ReactNode
  /** Stands in the place of a screen that threw; `anew` draws the screen again from its start. */
  instead?: (anew: () => void) => ReactNode
  /** The screen has thrown and is gone. */
  onFault?: () => void
}

/** A screen that throws while it is drawn takes nothing else along: without this the phone would end the app. */
export class ScreenBoundary extends Component<ScreenBoundaryProps> {
  static getDerivedStateFromError = () => ({ hasFailed: true })
  state = { hasFailed: false }

  componentDidCatch(fault: unknown) {
    log('APP', 'A screen could not be drawn:', fault)
    this.props.onFault?.()
  }

  private anew = () => this.setState({ hasFailed: false })

  render() {
    return this.state.hasFailed ? this.props.instead?.(this.anew) : this.props.children
  }
}
