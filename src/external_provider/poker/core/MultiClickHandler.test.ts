import { ClickHandler, MultiClickHandler } from './MultiClickHandler'

const guard = MultiClickHandler.getInstance()
const noop = () => {}

beforeEach(() => {
  jest.useFakeTimers()
  guard.disable()
})

test('while a guarded tap is being handled, taps on all other guarded buttons are ignored', () => {
  const [menu, chat] = [jest.fn(), jest.fn()]
  guard.enable(ClickHandler.MENU, menu)
  guard.enable(ClickHandler.CHAT, chat)
  expect(menu.mock.calls).toEqual([['menu']])
  expect(chat).not.toHaveBeenCalled()
  guard.enable('Menu Close', noop, true)
  guard.enable(ClickHandler.CHAT, chat)
  expect(chat).toHaveBeenCalledTimes(1)
})

test('the waiting-list button works again after 800 ms, and a tap after an early release starts a new pause', () => {
  const join = jest.fn()
  const tap = () => guard.enable(ClickHandler.WAITINGBTN, join, false, 800)
  tap()
  jest.advanceTimersByTime(700)
  tap()
  expect(join).toHaveBeenCalledTimes(1)
  guard.enable('Close Popups', noop, true)
  tap()
  jest.advanceTimersByTime(700)
  tap()
  expect(join).toHaveBeenCalledTimes(2)
  jest.advanceTimersByTime(100)
  tap()
  expect(join).toHaveBeenCalledTimes(3)
})

test('a guarded action that throws does not block the other buttons', () => {
  const fail = () => {
    throw new Error('no seat')
  }
  expect(() => guard.enable(ClickHandler.JOIN, fail, false, 800)).toThrow('no seat')
  expect(guard.isClicked).toBe(false)
  expect(jest.getTimerCount()).toBe(0)
})
