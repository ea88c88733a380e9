import { SCREEN_NAMES } from '#poker/core/PokerEnums'
import { StaticKey } from '#poker/core/StaticKey'
import { SoundManager, type SoundType } from '../SoundManager'

/** Tables are heard while they are seen. */
export function playAtTable(sound: SoundType) {
  if (StaticKey.CURRENT_SCREEN_NAME === SCREEN_NAMES.GAME) SoundManager.getInstance().playSound(sound)
}
