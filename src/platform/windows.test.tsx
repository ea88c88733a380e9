import { windows } from './windows.web'

test('a window hears the pages of its own house alone', () => {
  const heard = jest.fn()
  const end = windows.hear(heard)
  const say = (origin: string, data: string) =>
    window.dispatchEvent(new MessageEvent('message', { origin, source: window, data }))
  say('https://elsewhere.example', 'stranger')
  say(window.location.origin, 'lobby')
  end()
  say(window.location.origin, 'late')
  expect(heard.mock.calls).toEqual([['lobby', window]])
})
