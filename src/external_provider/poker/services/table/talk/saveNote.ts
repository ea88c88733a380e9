import { sendToLobby } from '#poker/desktop/windowMessages'
import type { NotesByName } from '#poker/services/protocol/talk'
import { tableSessions, type GameDataService } from '../GameDataService'
import { showErrorIfRefused } from '../showErrorIfRefused'
import type { NoteToSave } from '../requests/talk'

/**
 * Saves a note about a player. Copies it to all other open tables, because the server only sends it back to `table`.
 */
export async function saveNote(table: GameDataService, note: NoteToSave) {
  const isSaved = await showErrorIfRefused(table.sendPlayerNotesRequest(note))
  if (!isSaved) return false
  const { userName: name, color, message } = note
  const notes = { [name]: { name, color, message } }
  applyNotes(notes, table)
  sendToLobby({ type: 'notes', players: notes })
  return true
}

/** Passes new player notes to all open tables except `sourceTable`, which already has them. */
export function applyNotes(notes: NotesByName, sourceTable?: GameDataService) {
  const classObj = { action: 'PlayerNotesResponse', players: notes }
  for (const table of tableSessions.values())
    if (table !== sourceTable) table.responseAccumulator({ data: { classObj } })
}
