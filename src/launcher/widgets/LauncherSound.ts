import { loadSound as loadFromDevice } from '#platform/sound'
import type { Sound } from '#platform/sound.types'
import { log, logError } from '#shared/log'
import { DataStorage } from '../core/DataStorage'
import { LauncherStorageKeys } from '../core/LauncherStorageKeys'

/** Plays the launcher's sound, which repeats until it is stopped. */
export class LauncherSound {
  private sound: Sound | undefined
  constructor(private load = loadFromDevice) {}

  /**
   * Loads a sound, and plays it unless the player has turned off sounds. Replaces the previous sound, even if that is
   * still loading.
   */
  loadSound = async (fileName: string) => {
    this.release()
    const sound = this.load(fileName, (error) => error && logError('SOUND', 'Failed to load sound:', error))
    this.sound = sound
    const isOn = (await DataStorage.getInstance().getData(LauncherStorageKeys.SOUND)) !== false
    if (isOn && this.sound === sound) this.playSound()
  }

  playSound = () => {
    const { sound } = this
    if (!sound) return log('SOUND', 'No sound file available')
    sound.play((hasFinished) => {
      // `hasFinished` is false if the sound was stopped, or if the browser blocked it because the player hasn't tapped
      // yet.
      if (hasFinished && this.sound === sound) this.playSound()
    })
  }

  stopSound = () => (this.sound ? this.sound.stop() : log('SOUND', 'No sound file available'))

  release = () => {
    this.sound?.release()
    this.sound = undefined
  }
}
