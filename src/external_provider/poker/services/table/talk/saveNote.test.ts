import { sessions } from '../GameDataService'
import { askedTable } from '../testing/askedTable'
import { saveNote } from './saveNote'

test('what he writes about a player at one table stands at the others, unless the server has refused it', async () => {
  const [heron, osprey] = ['1', '2'].map((boardId) => {
    const { table, server } = askedTable({ boardId })
    table.boardModel.players[3]!.userName = 'Bo'
    sessions.set(boardId, table)
    return { table, server, note: () => table.boardModel.players[3]!.playerNotes.info }
  })
  const note = { userName: 'Bo', message: 'bluffs', color: '#1569BF', roomId: 1 }
  heron!.server.answer = { err: 'The table is busy.', data: '' }
  expect(await saveNote(heron!.table, note)).toBe(false)
  expect(osprey!.note().message).toBe('')
  heron!.server.answer = { err: null, data: '' }
  expect(await saveNote(heron!.table, note)).toBe(true)
  expect(osprey!.note()).toEqual({ name: 'Bo', message: 'bluffs', color: '#1569BF' })
  sessions.clear()
})
