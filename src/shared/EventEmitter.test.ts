import { EventEmitter, subscribe } from './EventEmitter'
import { settings } from './settings'

beforeAll(() => {
  settings.logToConsole = true
})

test('a handler that is removed during an emit is still called, and one that is added is not', () => {
  const bus = new EventEmitter()
  const received: string[] = []
  const second = () => received.push('second')
  bus.on('move', () => {
    bus.off('move', second)
    bus.on('move', () => received.push('new'))
  })
  bus.on('move', second)
  bus.emit('move')
  expect(received).toEqual(['second'])
})

test('a handler that throws does not stop the others, and "error" is an ordinary event', () => {
  const consoleWarn = jest.spyOn(console, 'warn').mockImplementation(() => {})
  const bus = new EventEmitter()
  const received = jest.fn()
  bus.on('error', () => {
    throw new Error('broken view')
  })
  bus.once('error', received)
  expect(() => bus.emit('error', 1)).not.toThrow()
  bus.emit('error', 2)
  expect(received.mock.calls).toEqual([[1]])
  expect(consoleWarn).toHaveBeenCalledTimes(2)
  consoleWarn.mockRestore()
})

test('off with only a name removes all handlers of that event, and no others', () => {
  const bus = new EventEmitter()
  const other = jest.fn()
  bus.on('a', jest.fn()).on('a', jest.fn()).on('b', other)
  bus.off('a')
  expect(bus.emit('a')).toBe(false)
  expect(bus.emit('b')).toBe(true)
  expect(other).toHaveBeenCalledTimes(1)
})

test('subscribe adds several handlers and returns a function that removes only these', () => {
  class Table extends EventEmitter<{ deal: []; fold: [seat: number] }> {}
  const table = new Table()
  const [received, other] = [jest.fn(), jest.fn()]
  table.on('fold', other)
  const unsubscribe = subscribe(table, ['deal', received], ['fold', (seat) => received(seat)])
  table.emit('deal')
  table.emit('fold', 3)
  unsubscribe()
  table.emit('fold', 4)
  expect(received.mock.calls).toEqual([[], [3]])
  expect(other.mock.calls).toEqual([[3], [4]])
  // @ts-expect-error The bus has no event of this name.
  subscribe(table, ['flod', received])
})
