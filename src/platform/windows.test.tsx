import type { PageWindow } from './windows.types'
import { windows } from './windows.web'

test('a window accepts messages from its own origin only', () => {
  const onMessage = jest.fn()
  const unsubscribe = windows.onMessage(onMessage)
  const dispatchMessage = (origin: string, data: string) =>
    window.dispatchEvent(new MessageEvent('message', { origin, source: window, data }))
  dispatchMessage('https://elsewhere.example', 'another origin')
  dispatchMessage(window.location.origin, 'lobby')
  unsubscribe()
  dispatchMessage(window.location.origin, 'late')
  expect(onMessage.mock.calls).toEqual([['lobby', window]])
})

test.each([
  [['focus'], 1],
  [['focus', 'pointerdown'], 0],
  [['pointerdown', 'focus'], 0],
])('the events %j mean that another window has brought this one forward %d times', (events, times) => {
  jest.useFakeTimers()
  const broughtForward = jest.fn()
  const unsubscribe = windows.onBroughtForward(broughtForward)
  for (const event of events) window.dispatchEvent(new Event(event))
  jest.advanceTimersByTime(100)
  unsubscribe()
  window.dispatchEvent(new Event('focus'))
  jest.advanceTimersByTime(100)
  expect(broughtForward).toHaveBeenCalledTimes(times)
})

test.each([
  ['input', 'a', true],
  ['input', 'Enter', false],
  ['textarea', 'Enter', true],
  ['button', 'a', false],
])('in a "%s" element, the key "%s" counts as typing: %s', (kind, key, isTyping) => {
  const onActivity = jest.fn()
  const unsubscribe = windows.onPlayerActivity(onActivity)
  const element = document.body.appendChild(document.createElement(kind))
  const press = () => element.dispatchEvent(new KeyboardEvent('keydown', { key, bubbles: true }))
  press()
  unsubscribe()
  press()
  element.remove()
  expect(onActivity.mock.calls).toEqual([[isTyping]])
})

const blocked = {
  get lobbyWindow(): never {
    throw new Error('Blocked')
  },
}
test.each([
  ['has loaded', 'by its name', { lobbyWindow: {} }],
  ['is being loaded', 'directly', {}],
  ["can't be loaded", 'directly', blocked],
])('a page that %s is brought forward %s', (_case, method, page) => {
  const broughtForward: string[] = []
  const focus = (method: string) => ({ focus: () => void broughtForward.push(method) })
  const open = jest.spyOn(window, 'open').mockReturnValue(focus('by its name') as unknown as Window)
  windows.bringForward(Object.assign(page, focus('directly')) as unknown as PageWindow)
  open.mockRestore()
  expect(broughtForward).toEqual([method])
})

test('the lobby stays the opener of a page that another window brings forward', () => {
  const openedWindows: unknown[] = []
  const lobby = { open: (_address: string, name: string) => void openedWindows.push(['lobby', name]) }
  const open = jest
    .spyOn(window, 'open')
    .mockImplementation((_address, name) => (openedWindows.push(['table', name]), null))
  Object.assign(window, { lobbyWindow: lobby })
  windows.bringForward({ name: 'game?2', lobbyWindow: lobby } as unknown as PageWindow)
  Object.assign(window, { lobbyWindow: undefined })
  open.mockRestore()
  expect(openedWindows).toEqual([
    ['table', 'game?2'],
    ['lobby', 'game?2'],
  ])
})

test('the lobby is brought forward by its name, without becoming its own opener', () => {
  const openFromLobby = jest.fn()
  const focus = jest.fn()
  const lobby = { name: 'lobby', open: openFromLobby } as unknown as PageWindow
  const open = jest.spyOn(window, 'open').mockReturnValue({ focus } as unknown as Window)
  Object.assign(window, { lobbyWindow: lobby })
  windows.bringForward(lobby)
  Object.assign(window, { lobbyWindow: undefined })
  expect(open.mock.calls).toEqual([['', 'lobby']])
  expect([focus.mock.calls.length, openFromLobby.mock.calls.length]).toEqual([1, 0])
  open.mockRestore()
})
