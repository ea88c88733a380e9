import { StaticKey } from '#poker/core/StaticKey'
import { seatCount } from '#poker/services/table/players'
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

const holeCards = (gameId: number) => StaticKey.GET_TOTAL_PLAYER_CARDS_BY_GAME_ID[gameId] ?? 2

/** Places of the seats, cards and chips of one table, computed once for each size of table and hand. */
export function layOutTable(table: { maxPlayers: number; gameId: number }) {
  const seats = seatCount(table.maxPlayers)
  const cards = holeCards(table.gameId)
  updatePlayerCardInitialPosition(seats, cards)
  updatePlayerCardMovingPosition(seats, cards)
  updateWinningPlayerCardMovingPosition(seats, cards)
  updatePlayersPosition(seats)
  updateChipInitialMovingPosition(seats)
  updateChipPixelPosition(seats)
  winningPlayersChipPositions(seats)
}

function forgetTables() {
  StaticKey.BOARD_PLAYER_POSITION = {}
  StaticKey.BOARD_PLAYER_CARD_INITIAL_POSITION = {}
  StaticKey.BOARD_PLAYER_CARD_INITIAL_SELF_MID_POSITION = {}
  StaticKey.BOARD_PLAYER_CARD_MOVING_POSITION = {}
  StaticKey.WINNING_PLAYER_CARD_MOVING_POSITION = {}
  StaticKey.BOARD_CHIP_MOVING_POSITION = {}
  StaticKey.BOARD_CHIP_POSITION = {}
  StaticKey.WINNING_PLAYERS_CHIP_POSITIONS = {}
}

/** The screen for which the places hold. */
let laidOut = ''

/** The board for the screen as it is held. After the phone was turned, the open tables get new places too. */
export function layOutBoard() {
  const { width, height } = StaticKey.SCREEN_DIMENSION
  const area = `${StaticKey.ORIENTATION_TYPE} ${width} ${height}`
  const isNew = area !== laidOut
  laidOut = area
  updateBoardDimensions(isNew)
  updateSplitPotPixelPosition(isNew)
  updateBoardCardDimensions(isNew)
  if (!isNew) return
  calculatePlayerChipsDimensions()
  forgetTables()
  StaticKey.ACTIVE_TABLES_DATA.forEach(layOutTable)
}
