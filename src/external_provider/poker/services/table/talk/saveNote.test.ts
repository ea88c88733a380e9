import { tableSessions } from '../GameDataService'
import { createTableWithOwnTurn } from '../testing/createTableWithOwnTurn'
import { saveNote } from './saveNote'

test('a note that is saved at one table appears at the others, unless the server refuses it', async () => {
  const [heron, osprey] = ['1', '2'].map((boardId) => {
    const { table, server } = createTableWithOwnTurn({ boardId })
    table.boardModel.players[3]!.userName = 'Bo'
    tableSessions.set(boardId, table)
    return { table, server, getNote: () => table.boardModel.players[3]!.playerNotes.info }
  })
  const note = { userName: 'Bo', message: 'bluffs', color: '#1569BF', roomId: 1 }
  heron!.server.reply = { err: 'The table is busy.', data: '' }
  expect(await saveNote(heron!.table, note)).toBe(false)
  expect(osprey!.getNote().message).toBe('')
  heron!.server.reply = { err: null, data: '' }
  expect(await saveNote(heron!.table, note)).toBe(true)
  expect(osprey!.getNote()).toEqual({ name: 'Bo', message: 'bluffs', color: '#1569BF' })
  tableSessions.clear()
})
