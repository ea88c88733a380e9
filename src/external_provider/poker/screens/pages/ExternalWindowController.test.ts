import { StaticKey } from '#poker/core/StaticKey'
import { tell } from '#poker/services/tell'
import { settings } from '#shared/settings'
import { ExternalWindowController } from './ExternalWindowController'

let stop: () => void
const pages = new ExternalWindowController()
beforeEach(() => {
  StaticKey.autoLoginToken = 'a+b/c='
  stop = pages.start()
})
afterEach(() => stop())

function asks(page: string) {
  tell('OPERATIONAL_INTEGRATION', page)
  return pages.view.current
}

test('a page opens for the signed-in player, and its arrow closes it', () => {
  const link = 'http://localhost:8080/pages/deposit?token=a%2Bb%2Fc%3D&device=mobile'
  expect(asks('deposit')).toEqual({ show: true, linkKey: 'deposit', link })
  pages.handleBack()
  expect(pages.view.current.show).toBe(false)
})

test('the end of the session is not hidden behind a page', () => {
  asks('deposit')
  tell('SHOW_ERROR_MESSAGE_POPUP', 'signed in elsewhere')
  expect(pages.view.current.show).toBe(false)
})

test('a release sends no token over an open line', () => {
  settings.allowPlainAddresses = false
  const opened = asks('deposit')
  settings.allowPlainAddresses = true
  expect(opened.show).toBe(false)
})
