import type { PageWindow } from './windows.types'
import { windows } from './windows.web'

test('a window accepts messages from its own origin only', () => {
  const heard = jest.fn()
  const end = windows.onMessage(heard)
  const say = (origin: string, data: string) =>
    window.dispatchEvent(new MessageEvent('message', { origin, source: window, data }))
  say('https://elsewhere.example', 'stranger')
  say(window.location.origin, 'lobby')
  end()
  say(window.location.origin, 'late')
  expect(heard.mock.calls).toEqual([['lobby', window]])
})

test.each([
  [['focus'], 1],
  [['focus', 'pointerdown'], 0],
  [['pointerdown', 'focus'], 0],
])('the events %j mean that another window has brought this one forward %d times', (events, times) => {
  jest.useFakeTimers()
  const raised = jest.fn()
  const end = windows.onBroughtForward(raised)
  for (const event of events) window.dispatchEvent(new Event(event))
  jest.advanceTimersByTime(100)
  end()
  window.dispatchEvent(new Event('focus'))
  jest.advanceTimersByTime(100)
  expect(raised).toHaveBeenCalledTimes(times)
})

test.each([
  ['input', 'a', true],
  ['input', 'Enter', false],
  ['textarea', 'Enter', true],
  ['button', 'a', false],
])('in a "%s" element, the key "%s" counts as typing: %s', (kind, key, isTyping) => {
  const visited = jest.fn()
  const end = windows.onPlayerActivity(visited)
  const element = document.body.appendChild(document.createElement(kind))
  const press = () => element.dispatchEvent(new KeyboardEvent('keydown', { key, bubbles: true }))
  press()
  end()
  press()
  element.remove()
  expect(visited.mock.calls).toEqual([[isTyping]])
})

const blocked = {
  get lobbyWindow(): never {
    throw new Error('Blocked')
  },
}
test.each([
  ['has loaded', 'by its name', { lobbyWindow: {} }],
  ['is being loaded', 'as it is', {}],
  ["can't be loaded", 'as it is', blocked],
])('a page that %s is brought forward %s', (_state, how, page) => {
  const raised: string[] = []
  const focus = (way: string) => ({ focus: () => void raised.push(way) })
  const asked = jest.spyOn(window, 'open').mockReturnValue(focus('by its name') as unknown as Window)
  windows.focus(Object.assign(page, focus('as it is')) as unknown as PageWindow)
  asked.mockRestore()
  expect(raised).toEqual([how])
})

test('the lobby stays the opener of a page that another window brings forward', () => {
  const asked: unknown[] = []
  const lobby = { open: (_address: string, name: string) => void asked.push(['lobby', name]) }
  const open = jest.spyOn(window, 'open').mockImplementation((_address, name) => (asked.push(['table', name]), null))
  Object.assign(window, { lobbyWindow: lobby })
  windows.bringForward({ name: 'game?2', lobbyWindow: lobby } as unknown as PageWindow)
  Object.assign(window, { lobbyWindow: undefined })
  open.mockRestore()
  expect(asked).toEqual([
    ['table', 'game?2'],
    ['lobby', 'game?2'],
  ])
})

test('the lobby is brought forward by its name, without becoming its own opener', () => {
  const asked = jest.fn()
  const focus = jest.fn()
  const lobby = { name: 'lobby', open: asked } as unknown as PageWindow
  const open = jest.spyOn(window, 'open').mockReturnValue({ focus } as unknown as Window)
  Object.assign(window, { lobbyWindow: lobby })
  windows.bringForward(lobby)
  Object.assign(window, { lobbyWindow: undefined })
  expect(open.mock.calls).toEqual([['', 'lobby']])
  expect([focus.mock.calls.length, asked.mock.calls.length]).toEqual([1, 0])
  open.mockRestore()
})
