import { entriesOf, valuesOf } from '#poker/core/maps'
import { num } from '#poker/core/num'
import { PokerEventNames } from '#poker/core/PokerEventNames'
import { StaticKey } from '#poker/core/StaticKey'
import { text } from '#shared/text'
import type { PlayerNotes } from '../board/playerModel'
import type { BoardModel } from '../boardModel'
import type { TableRoutes } from '../routes'
import { plainText } from './plainText'

/** Notes about the others, and what players throw and show each other. */
export const notesRoutes: TableRoutes = {
  PlayerNotesResponse({ boardModel }, message) {
    for (const [name, note] of entriesOf(message.players)) {
      // "0" stands for no colour; the note popup sends it back as it is stored.
      const colour = text(note.color)
      const color = colour === '0' ? '' : colour
      const notes: PlayerNotes = { name, info: { name: text(note.name), color, message: plainText(note.message) } }
      boardModel.playerNotesDetails[name] = notes
      const player = boardModel.players.find(({ userName }) => userName === name)
      if (player) player.playerNotes = notes
    }
    return { extra: message }
  },

  SmilyResponse(table, { action, gameResponse, smilyId, roomId, smilyUserDetails }) {
    for (const { tableIndex, userId } of valuesOf(smilyUserDetails)) {
      const place = placeOf(table.boardModel, tableIndex)
      if (place < 0) continue
      const emoji = { action, gameResponse, tableIndex, smilyId, userId: num(userId), roomId, showEmoji: true }
      table.emit(`${PokerEventNames.SHOW_EMOJI}_${place}`, emoji)
    }
    return false
  },

  ThrowObjectResponse(table, { fromSeatIndex: from, toSeatIndex: to, objectId: emojiId }) {
    const corners = StaticKey.BOARD_PLAYER_POSITION[table.boardModel.players.length]
    const start = corners?.[placeOf(table.boardModel, from)]
    const end = corners?.[placeOf(table.boardModel, to)]
    if (start && end) table.emit(PokerEventNames.SHOW_THROWABLE_EMOJI, { start, end, from, to, emojiId })
    return false
  },
}

/** The place in the list, which is where the seat is drawn; -1 when this table has no such seat. */
const placeOf = ({ players }: BoardModel, seatNumber: unknown) =>
  players.findIndex(({ tableIndex }) => tableIndex === num(seatNumber, -1))
