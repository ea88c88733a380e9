import type { PlayerModel } from '#poker/services/table/boardModel'
import { NotesController } from './NotesController'

function notes(message = '') {
  const player = {
    userName: 'Petra',
    playerNotes: { name: 'Petra', info: { name: 'Petra', color: '', message } },
  } as PlayerModel
  const send = jest.fn()
  return { player, send, editor: new NotesController(player, send) }
}

test.each([
  ["it's; bluffs! é 😀 50%", 'its bluffs   50'],
  ['a_b@c,d.e/f#g&h+i-j 1', 'a_b@c,d.e/f#g&h+i-j 1'],
  ['x'.repeat(150), 'x'.repeat(100)],
])('a note keeps what the server takes: %s', (typed, kept) => {
  const { editor, player } = notes()
  editor.type(typed)
  expect(editor.view.current.message).toBe(kept)
  expect(player.playerNotes.info.message).toBe(kept)
})

test('the return key sends the note as it stood, and no empty one', () => {
  const { editor, send } = notes()
  expect(editor.type('\n')).toBe(false)
  expect(send).not.toHaveBeenCalled()
  editor.type('calls')
  expect(editor.type('calls\nand more')).toBe(true)
  expect(send.mock.calls).toEqual([[{ message: 'calls', color: '', userName: 'Petra' }]])
})

test('a colour takes the text along, and cancelling brings the old text back', () => {
  const { editor, player, send } = notes('old')
  editor.type('new')
  editor.tag('#BB4562')
  expect(send.mock.calls).toEqual([[{ message: 'new', color: '#BB4562', userName: 'Petra' }]])
  editor.cancel()
  expect(player.playerNotes.info).toMatchObject({ message: 'old', color: '#BB4562' })
})

test('notes that the server sends meanwhile do not part the editor from the seat', () => {
  const { editor, player } = notes('old')
  player.playerNotes = { name: 'Petra', info: { name: 'Petra', color: '', message: 'old' } }
  editor.type('newer')
  expect(player.playerNotes.info.message).toBe('newer')
})
