import { StaticKey } from '#poker/core/StaticKey'
import { getSeatCount } from '#poker/services/table/players'
import { updateBoardCardDimensions, updateBoardDimensions, updateSplitPotPixelPosition } from './boardGeometry'
import {
  calculatePlayerChipsDimensions,
  updateChipInitialMovingPosition,
  updateChipPixelPosition,
  winningPlayersChipPositions,
} from './chipGeometry'
import {
  updatePlayerCardInitialPosition,
  updatePlayerCardMovingPosition,
  updateWinningPlayerCardMovingPosition,
} from './holeCardGeometry'
import { updatePlayersPosition } from './seatGeometry'

/** Computes the positions of the hole cards, unless they are already known for this number of seats and cards. */
export function layOutHoleCards(seatCount: number, cardCount: number) {
  updatePlayerCardInitialPosition(seatCount, cardCount)
  updatePlayerCardMovingPosition(seatCount, cardCount)
  updateWinningPlayerCardMovingPosition(seatCount, cardCount)
}

/** Computes the positions of seats, cards and chips, unless they are already known for this number of seats. */
export function layOutTable({ maxPlayers, gameId }: { maxPlayers: number; gameId: number }) {
  const seatCount = getSeatCount(maxPlayers)
  const cardCount = StaticKey.GET_TOTAL_PLAYER_CARDS_BY_GAME_ID[gameId]
  if (cardCount) layOutHoleCards(seatCount, cardCount)
  updatePlayersPosition(seatCount)
  updateChipInitialMovingPosition(seatCount)
  updateChipPixelPosition(seatCount)
  winningPlayersChipPositions(seatCount)
}

function clearTablePositions() {
  StaticKey.BOARD_PLAYER_POSITION = {}
  StaticKey.BOARD_PLAYER_CARD_INITIAL_POSITION = {}
  StaticKey.BOARD_PLAYER_CARD_INITIAL_SELF_MID_POSITION = {}
  StaticKey.BOARD_PLAYER_CARD_MOVING_POSITION = {}
  StaticKey.WINNING_PLAYER_CARD_MOVING_POSITION = {}
  StaticKey.BOARD_CHIP_MOVING_POSITION = {}
  StaticKey.BOARD_CHIP_POSITION = {}
  StaticKey.WINNING_PLAYERS_CHIP_POSITIONS = {}
}

/** Orientation and size of the screen for which the positions were last computed. */
let lastScreen = ''

/** Lays out the board and the open tables, if the size or orientation of the screen has changed since the last call. */
export function layOutBoard() {
  const { width, height } = StaticKey.SCREEN_DIMENSION
  const area = `${StaticKey.ORIENTATION_TYPE} ${width} ${height}`
  const isNew = area !== lastScreen
  lastScreen = area
  updateBoardDimensions(isNew)
  updateSplitPotPixelPosition(isNew)
  updateBoardCardDimensions(isNew)
  if (!isNew) return
  calculatePlayerChipsDimensions()
  clearTablePositions()
  StaticKey.ACTIVE_TABLES_DATA.forEach(layOutTable)
}
