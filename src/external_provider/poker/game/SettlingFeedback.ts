import { createContext } from 'react'
import { Animated, Easing } from 'react-native'
import { timing } from '#platform/motion'
import { reducedMotion } from '#shared/views/reducedMotion'
import { createAnimation } from './createAnimation'

const DIMMED_OPACITY = 0.35
const SHAKE_MS = 250

/**
 * Animates the buttons of a table that has just come to the front and doesn't accept taps yet. The buttons brighten
 * until taps are accepted, and shake if the player taps too early. The animated values are part of the buttons' styles,
 * so the animation doesn't render the buttons again.
 */
export class SettlingFeedback {
  /** Opacity of the buttons' background. Their text stays fully visible. */
  readonly backgroundOpacity = new Animated.Value(DIMMED_OPACITY)
  /** Background opacity of buttons with dark text. These are dimmed less, to keep the text readable. */
  readonly darkTextBackgroundOpacity = this.backgroundOpacity.interpolate({
    inputRange: [0, 1],
    outputRange: [0.55, 1],
  })
  private readonly shakeProgress = new Animated.Value(0)
  readonly shakeStyle = {
    transform: [
      { translateX: this.shakeProgress.interpolate({ inputRange: [0, 0.2, 0.6, 1], outputRange: [0, -5, 4, 0] }) },
    ],
  }

  /** Brightens the buttons gradually. Returns a function that dims them again. */
  brightenButtons(durationMs: number) {
    // With reduced motion, the buttons don't brighten gradually, but all at once at the end.
    const easing = reducedMotion.isOn ? Math.floor : Easing.in(Easing.cubic)
    const run = timing(this.backgroundOpacity, { toValue: 1, duration: durationMs, easing })
    run.start()
    // The animation stops if its last button is unmounted, so set the final value for buttons that are mounted later.
    const end = setTimeout(() => this.backgroundOpacity.setValue(1), durationMs)
    return () => {
      clearTimeout(end)
      run.stop()
      this.backgroundOpacity.setValue(DIMMED_OPACITY)
    }
  }

  shakeButtons() {
    this.shakeProgress.setValue(0)
    createAnimation(this.shakeProgress, 1, SHAKE_MS).start()
  }
}

export const SettlingFeedbackContext = createContext(new SettlingFeedback())
