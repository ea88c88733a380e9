import { createContext } from 'react'
import { Animated, Easing } from 'react-native'
import { timing } from '#platform/motion'
import { reducedMotion } from '#shared/views/reducedMotion'
import { moveTo } from './moveTo'

const PALE = 0.35
const SWAY_MS = 250

/**
 * A table that has just come to the front takes no tap yet, and its buttons say so: they light up until they do, and give
 * way sideways to a finger that comes before. They follow by themselves; nothing is drawn anew.
 */
export class NotYet {
  /** How brightly the buttons are painted. What is written on them stays as it is. */
  readonly light = new Animated.Value(PALE)
  /** Dark words need more of the bright face below them. */
  readonly lightBelowDark = this.light.interpolate({ inputRange: [0, 1], outputRange: [0.55, 1] })
  private readonly push = new Animated.Value(0)
  readonly sway = {
    transform: [{ translateX: this.push.interpolate({ inputRange: [0, 0.2, 0.6, 1], outputRange: [0, -5, 4, 0] }) }],
  }

  /** Gives the function that makes them pale again. */
  lightUp(ms: number) {
    // Who wants no movement sees them change at the end.
    const easing = reducedMotion.isOn ? Math.floor : Easing.in(Easing.cubic)
    const run = timing(this.light, { toValue: 1, duration: ms, easing })
    run.start()
    // The light stops on its way when the last button goes, and the buttons of his turn take their place.
    const end = setTimeout(() => this.light.setValue(1), ms)
    return () => {
      clearTimeout(end)
      run.stop()
      this.light.setValue(PALE)
    }
  }

  refuse() {
    this.push.setValue(0)
    moveTo(this.push, 1, SWAY_MS).start()
  }
}

export const Waiting = createContext(new NotYet())
