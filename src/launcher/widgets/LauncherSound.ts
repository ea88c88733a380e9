import { loadSound as loadFromDevice } from '#platform/sound'
import type { Sound } from '#platform/sound.types'
import { log } from '#shared/log'
import { DataStorage } from '../core/DataStorage'
import { LauncherStorageKeys } from '../core/LauncherStorageKeys'

const say = (...parts: unknown[]) => log('SOUND', ...parts)

/** The launcher's one sound. It goes round until somebody stops it. */
export class LauncherSound {
  private sound: Sound | undefined
  constructor(private load = loadFromDevice) {}

  /** Takes the place of the last one, which may still be loading. It plays unless the player has switched sounds off. */
  loadSound = async (fileName: string) => {
    this.release()
    const sound = this.load(fileName, (error) => error && say('Failed to load sound:', error))
    this.sound = sound
    const isOn = (await DataStorage.getInstance().getData(LauncherStorageKeys.SOUND)) !== false
    if (isOn && this.sound === sound) this.playSound()
  }

  playSound = () => {
    const { sound } = this
    if (!sound) return say('No sound file available')
    sound.play((isHeard) => {
      // A browser refuses it before the first tap, and one that was stopped has not come to its end.
      if (isHeard && this.sound === sound) this.playSound()
    })
  }

  stopSound = () => (this.sound ? this.sound.stop() : say('No sound file available'))

  release = () => {
    this.sound?.release()
    this.sound = undefined
  }
}
