import type { PlayerModel } from '#poker/services/table/board/playerModel'
import { NotesController } from './NotesController'

function notes(message = '', isTaken = true) {
  const player = {
    userName: 'Petra',
    playerNotes: { name: 'Petra', info: { name: 'Petra', color: '', message } },
  } as PlayerModel
  const send = jest.fn(() => Promise.resolve(isTaken))
  const editor = new NotesController(player, send, () => {})
  return { player, send, editor, draft: () => editor.view.current.message, atSeat: () => player.playerNotes.info }
}

test.each([
  ["it's; bluffs! é 😀 50%", 'its bluffs   50'],
  ['a_b@c,d.e/f#g&h+i-j 1', 'a_b@c,d.e/f#g&h+i-j 1'],
  ['x'.repeat(150), 'x'.repeat(100)],
  ['calls\r\nand raises\n', 'calls and raises '],
])('a note keeps what the server takes: %j', (typed, kept) => {
  const { editor, draft, atSeat } = notes()
  expect(editor.type(typed)).toBe(false)
  expect([draft(), atSeat().message]).toEqual([kept, ''])
})

test.each([
  ['', '\n', false],
  ['calls', 'calls\n', true],
  ['calls', 'ca\nlls', true],
  ['calls', 'calls\nx', false],
])('behind %j the text %j is the return key that saves: %s', (before, typed, isReturn) => {
  expect(notes(before).editor.type(typed)).toBe(isReturn)
})

test('a draft is saved with "Okay" alone: a colour takes the old text along, and the cross leaves nothing', async () => {
  const { editor, send, atSeat, draft } = notes('old')
  editor.type('new')
  await editor.tag('#BB4562')
  expect(send.mock.calls).toEqual([[{ message: 'old', color: '#BB4562', userName: 'Petra' }]])
  expect([atSeat().message, atSeat().color, draft()]).toEqual(['old', '#BB4562', 'new'])
  await Promise.all([editor.save(), editor.save()])
  expect(send.mock.calls.slice(1)).toEqual([[{ message: 'new', color: '#BB4562', userName: 'Petra' }]])
  expect(atSeat().message).toBe('new')
})

test('what the server has not taken goes back at the seat and stays in the field', async () => {
  const { editor, atSeat, draft } = notes('old', false)
  editor.type('new')
  expect(await editor.save()).toBe(false)
  expect([atSeat().message, draft()]).toEqual(['old', 'new'])
  await editor.tag('#BB4562')
  expect([atSeat().color, editor.view.current.color]).toEqual(['', ''])
  editor.cancel()
  expect(draft()).toBe('old')
})

test('a colour tapped twice is sent once, and goes back when it is refused', async () => {
  const { editor, send, atSeat } = notes('', false)
  await Promise.all([editor.tag('#BB4562'), editor.tag('#BB4562')])
  expect(send).toHaveBeenCalledTimes(1)
  expect(atSeat().color).toBe('')
})

test('notes that the server sends meanwhile are not overwritten by an older refusal', async () => {
  const { editor, player, atSeat } = notes('old', false)
  editor.type('new')
  const saved = editor.save()
  player.playerNotes = { name: 'Petra', info: { name: 'Petra', color: '', message: 'newest' } }
  await saved
  expect(atSeat().message).toBe('newest')
})
