import { tellLobby } from '#poker/desktop/windowMessages'
import type { NotesByName } from '#poker/services/protocol/talk'
import { sessions, type GameDataService } from '../GameDataService'
import { isTaken } from '../isTaken'
import type { NoteToSave } from '../requests/talk'

/** The server tells only the table that has asked. The next note about the same player may be written at another one. */
export async function saveNote(table: GameDataService, note: NoteToSave) {
  const isSaved = await isTaken(table.sendPlayerNotesRequest(note))
  if (!isSaved) return false
  const { userName: name, color, message } = note
  const players = { [name]: { name, color, message } }
  takeNotes(players, table)
  tellLobby({ type: 'notes', players })
  return true
}

/** What was written elsewhere: at another table, at a desk in another window. */
export function takeNotes(players: NotesByName, from?: GameDataService) {
  const classObj = { action: 'PlayerNotesResponse', players }
  for (const table of sessions.values()) if (table !== from) table.responseAccumulator({ data: { classObj } })
}
