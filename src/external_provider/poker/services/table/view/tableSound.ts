import { SCREEN_NAMES } from '#poker/core/PokerEnums'
import { StaticKey } from '#poker/core/StaticKey'
import { SoundManager, type SoundType } from '../SoundManager'

/** Plays a sound, but only while the player is at the tables. */
export function playTableSound(sound: SoundType) {
  if (StaticKey.CURRENT_SCREEN_NAME === SCREEN_NAMES.GAME) SoundManager.getInstance().playSound(sound)
}
