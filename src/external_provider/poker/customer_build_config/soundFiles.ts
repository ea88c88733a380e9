import boardCardDeal from './assets/sounds/board_card_deal.mp3'
import checkButton from './assets/sounds/check_button.mp3'
import lastMoment from './assets/sounds/last_moment.mp3'
import playerBetAction from './assets/sounds/player_bet_action.mp3'
import playerCardDeal from './assets/sounds/player_card_deal.mp3'
import playerTurn from './assets/sounds/player_turn.mp3'
import potChip from './assets/sounds/pot_chip.mp3'
import winningAction from './assets/sounds/winning_action.mp3'

export const soundFiles = new Map([
  ['board_card_deal', boardCardDeal],
  ['check_button', checkButton],
  ['last_moment', lastMoment],
  ['player_bet_action', playerBetAction],
  ['player_card_deal', playerCardDeal],
  ['player_turn', playerTurn],
  ['pot_chip', potChip],
  ['winning_action', winningAction],
])

/** Returns the bundled sound for a file name with or without ".mp3". */
export const getSoundFile = (fileName: string) => soundFiles.get(fileName.replace(/\.mp3$/, ''))
