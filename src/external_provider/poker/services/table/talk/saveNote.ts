import { sendToLobby } from '#poker/desktop/windowMessages'
import type { NotesByName } from '#poker/services/protocol/talk'
import { tableSessions, type GameDataService } from '../GameDataService'
import { showErrorIfRefused } from '../showErrorIfRefused'
import type { NoteToSave } from '../requests/talk'

/**
 * Saves a note about a player. Copies it to all other open tables, because the server only sends it back to this one.
 */
export async function saveNote(table: GameDataService, note: NoteToSave) {
  const isSaved = await showErrorIfRefused(table.sendPlayerNotesRequest(note))
  if (!isSaved) return false
  const { userName: name, color, message } = note
  const players = { [name]: { name, color, message } }
  applyNotes(players, table)
  sendToLobby({ type: 'notes', players })
  return true
}

/** Stores notes that were written at another table or, on desktop, in another window. */
export function applyNotes(players: NotesByName, sourceTable?: GameDataService) {
  const classObj = { action: 'PlayerNotesResponse', players }
  for (const table of tableSessions.values())
    if (table !== sourceTable) table.responseAccumulator({ data: { classObj } })
}
