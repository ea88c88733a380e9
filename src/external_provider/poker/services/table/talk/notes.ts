import { getNonNullEntries, getNonNullValues } from '#poker/core/maps'
import { toNumber } from '#poker/core/toNumber'
import { PokerEventNames } from '#poker/core/PokerEventNames'
import { StaticKey } from '#poker/core/StaticKey'
import { toText } from '#shared/text'
import type { PlayerNotes } from '../board/playerModel'
import { findSeatIndex } from '../boardModel'
import type { TableRoutes } from '../routes'
import { truncateUserText } from './truncateUserText'

/** Handles notes about players, emoji and thrown objects. */
export const notesRoutes = {
  PlayerNotesResponse({ boardModel }, message) {
    for (const [name, note] of getNonNullEntries(message.players)) {
      // The server sends "0" for no colour. Don't store that, because the note popup sends the stored value back.
      const sentColor = toText(note.color)
      const color = sentColor === '0' ? '' : sentColor
      const notes: PlayerNotes = {
        name,
        info: { name: toText(note.name), color, message: truncateUserText(note.message) },
      }
      boardModel.playerNotesDetails[name] = notes
      const player = boardModel.players.find(({ userName }) => userName === name)
      if (player) player.playerNotes = notes
    }
    return { extra: message }
  },

  SmilyResponse(table, { action, gameResponse, smilyId, roomId, smilyUserDetails }) {
    for (const { tableIndex, userId } of getNonNullValues(smilyUserDetails)) {
      const seatIndex = findSeatIndex(table.boardModel, tableIndex)
      if (seatIndex < 0) continue
      const emoji = { action, gameResponse, tableIndex, smilyId, userId: toNumber(userId), roomId, showEmoji: true }
      table.emit(`${PokerEventNames.SHOW_EMOJI}_${seatIndex}`, emoji)
    }
    return false
  },

  ThrowObjectResponse(table, { fromSeatIndex: from, toSeatIndex: to, objectId: emojiId }) {
    const seatCorners = StaticKey.BOARD_PLAYER_POSITION[table.boardModel.players.length]
    const start = seatCorners?.[findSeatIndex(table.boardModel, from)]
    const end = seatCorners?.[findSeatIndex(table.boardModel, to)]
    if (start && end) table.emit(PokerEventNames.SHOW_THROWABLE_EMOJI, { start, end, from, to, emojiId })
    return false
  },
} satisfies TableRoutes
