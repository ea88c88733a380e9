import { StaticKey } from '#poker/core/StaticKey'
import { deviceServices, type LoadedSound } from './deviceServices'

export const SoundType = {
  POT_CHIP: 'pot_chip',
  CHECK_BUTTON: 'check_button',
  BOARD_CARD_DEAL: 'board_card_deal',
  PLAYER_BET_ACTION: 'player_bet_action',
  PLAYER_CARD_DEAL: 'player_card_deal',
  PLAYER_TURN: 'player_turn',
  LAST_MOMENT: 'last_moment',
  WINNING: 'winning',
} as const
export type SoundType = (typeof SoundType)[keyof typeof SoundType]

const getSoundFileName = (sound: SoundType) => `${sound === SoundType.WINNING ? 'winning_action' : sound}.mp3`

/** Plays the sounds of all tables. Sounds can overlap. */
export class SoundManager {
  private static readonly classIns = new Map<string, SoundManager>()

  static getInstance() {
    const instance = SoundManager.classIns.get('default') ?? new SoundManager()
    SoundManager.classIns.set('default', instance)
    return instance
  }

  sounds: LoadedSound[] = []

  playSound(sound: SoundType) {
    if (StaticKey.THEME_ENGINE_OBJECT.soundType === 1) void this.playSoundFile(getSoundFileName(sound))
  }

  private async playSoundFile(fileName: string) {
    const loadedSound = await deviceServices.loadSound(fileName)
    if (!loadedSound) return
    this.sounds.push(loadedSound)
    await loadedSound.play()
    // Also release a sound that failed to play. Otherwise, it would stay in memory.
    this.stopSound(loadedSound)
  }

  stopSound(loadedSound: LoadedSound) {
    if (!this.sounds.includes(loadedSound)) return
    this.sounds = this.sounds.filter((other) => other !== loadedSound)
    stopAndReleaseSound(loadedSound)
  }

  stopAllSounds() {
    const playing = this.sounds
    this.sounds = []
    playing.forEach(stopAndReleaseSound)
  }
}

function stopAndReleaseSound(loadedSound: LoadedSound) {
  loadedSound.setVolume(0)
  loadedSound.stop()
  loadedSound.release()
}
