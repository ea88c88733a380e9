import type { PlayerModel } from '#poker/services/table/board/playerModel'
import { NotesController } from './NotesController'

function createNotesController(message = '', isAccepted = true) {
  const player = {
    userName: 'Petra',
    playerNotes: { name: 'Petra', info: { name: 'Petra', color: '', message } },
  } as PlayerModel
  const send = jest.fn(() => Promise.resolve(isAccepted))
  const editor = new NotesController(player, send, () => {})
  return { player, send, editor, draft: () => editor.view.current.message, getSeatNote: () => player.playerNotes.info }
}

test.each([
  ["it's; bluffs! é 😀 50%", 'its bluffs   50'],
  ['a_b@c,d.e/f#g&h+i-j 1', 'a_b@c,d.e/f#g&h+i-j 1'],
  ['x'.repeat(150), 'x'.repeat(100)],
  ['calls\r\nand raises\n', 'calls and raises '],
])('a note keeps only the allowed characters: %j', (typed, kept) => {
  const { editor, draft, getSeatNote } = createNotesController()
  expect(editor.handleTyping(typed)).toBe(false)
  expect([draft(), getSeatNote().message]).toEqual([kept, ''])
})

test.each([
  ['', '\n', false],
  ['calls', 'calls\n', true],
  ['calls', 'ca\nlls', true],
  ['calls', 'calls\nx', false],
])('changing a note from %j to %j counts as the return key, which saves the note: %s', (before, typed, isReturn) => {
  expect(createNotesController(before).editor.handleTyping(typed)).toBe(isReturn)
})

test('a draft is saved only with "Okay", and choosing a colour sends the last saved text', async () => {
  const { editor, send, getSeatNote, draft } = createNotesController('old')
  editor.handleTyping('new')
  await editor.setColour('#BB4562')
  expect(send.mock.calls).toEqual([[{ message: 'old', color: '#BB4562', userName: 'Petra' }]])
  expect([getSeatNote().message, getSeatNote().color, draft()]).toEqual(['old', '#BB4562', 'new'])
  await Promise.all([editor.save(), editor.save()])
  expect(send.mock.calls.slice(1)).toEqual([[{ message: 'new', color: '#BB4562', userName: 'Petra' }]])
  expect(getSeatNote().message).toBe('new')
})

test('a refused note is reverted at the seat but stays in the text field', async () => {
  const { editor, getSeatNote, draft } = createNotesController('old', false)
  editor.handleTyping('new')
  expect(await editor.save()).toBe(false)
  expect([getSeatNote().message, draft()]).toEqual(['old', 'new'])
  await editor.setColour('#BB4562')
  expect([getSeatNote().color, editor.view.current.color]).toEqual(['', ''])
  editor.resetDraft()
  expect(draft()).toBe('old')
})

test('a colour tapped twice is sent once, and is reverted if the server refuses it', async () => {
  const { editor, send, getSeatNote } = createNotesController('', false)
  await Promise.all([editor.setColour('#BB4562'), editor.setColour('#BB4562')])
  expect(send).toHaveBeenCalledTimes(1)
  expect(getSeatNote().color).toBe('')
})

test('a late refusal does not overwrite newer notes from the server', async () => {
  const { editor, player, getSeatNote } = createNotesController('old', false)
  editor.handleTyping('new')
  const saved = editor.save()
  player.playerNotes = { name: 'Petra', info: { name: 'Petra', color: '', message: 'newest' } }
  await saved
  expect(getSeatNote().message).toBe('newest')
})
