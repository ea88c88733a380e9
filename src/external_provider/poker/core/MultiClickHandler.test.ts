import { ClickHandler, MultiClickHandler } from './MultiClickHandler'

const guard = MultiClickHandler.getInstance()
const nothing = () => {}

beforeEach(() => {
  jest.useFakeTimers()
  guard.disable()
})

test('while one guarded tap is under way, no other acts, whatever it is called', () => {
  const [menu, chat] = [jest.fn(), jest.fn()]
  guard.enable(ClickHandler.MENU, menu)
  guard.enable(ClickHandler.CHAT, chat)
  expect(menu.mock.calls).toEqual([['menu']])
  expect(chat).not.toHaveBeenCalled()
  guard.enable('Menu Close', nothing, true)
  guard.enable(ClickHandler.CHAT, chat)
  expect(chat).toHaveBeenCalledTimes(1)
})

test('the wait-list button acts again after its 800 ms, and an early release starts them anew', () => {
  const join = jest.fn()
  const tap = () => guard.enable(ClickHandler.WAITINGBTN, join, false, 800)
  tap()
  jest.advanceTimersByTime(700)
  tap()
  expect(join).toHaveBeenCalledTimes(1)
  guard.enable('Close Popups', nothing, true)
  tap()
  jest.advanceTimersByTime(700)
  tap()
  expect(join).toHaveBeenCalledTimes(2)
  jest.advanceTimersByTime(100)
  tap()
  expect(join).toHaveBeenCalledTimes(3)
})

test('an action that fails leaves the other controls alive', () => {
  const fail = () => {
    throw new Error('no seat')
  }
  expect(() => guard.enable(ClickHandler.JOIN, fail, false, 800)).toThrow('no seat')
  expect(guard.isClicked).toBe(false)
  expect(jest.getTimerCount()).toBe(0)
})
