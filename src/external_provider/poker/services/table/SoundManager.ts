import { StaticKey } from '#poker/core/StaticKey'
import { ports, type PlayingSound } from './ports'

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

const fileOf = (sound: SoundType) => `${sound === SoundType.WINNING ? 'winning_action' : sound}.mp3`

/** The sounds of all tables. They may overlap; each call plays one of its own. */
export class SoundManager {
  private static readonly classIns = new Map<string, SoundManager>()

  static getInstance() {
    const shared = SoundManager.classIns.get('default') ?? new SoundManager()
    SoundManager.classIns.set('default', shared)
    return shared
  }

  sounds: PlayingSound[] = []

  playSound(sound: SoundType) {
    if (StaticKey.THEME_ENGINE_OBJECT.soundType === 1) void this.playFile(fileOf(sound))
  }

  private async playFile(fileName: string) {
    const player = await ports.loadSound(fileName)
    if (!player) return
    this.sounds.push(player)
    await player.play()
    // One that could not be played is let go as well, or its player would stay loaded.
    this.stopSound(player)
  }

  stopSound(player: PlayingSound) {
    if (!this.sounds.includes(player)) return
    this.sounds = this.sounds.filter((one) => one !== player)
    silence(player)
  }

  stopAllSounds() {
    const playing = this.sounds
    this.sounds = []
    playing.forEach(silence)
  }
}

function silence(player: PlayingSound) {
  player.setVolume(0)
  player.stop()
  player.release()
}
