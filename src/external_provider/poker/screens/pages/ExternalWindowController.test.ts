import { StaticKey } from '#poker/core/StaticKey'
import { emitPokerEvent } from '#poker/services/uiEvents'
import { settings } from '#shared/settings'
import { ExternalWindowController } from './ExternalWindowController'

let stop: () => void
const pages = new ExternalWindowController()
beforeEach(() => {
  StaticKey.autoLoginToken = 'a+b/c='
  stop = pages.start()
})
afterEach(() => stop())

function openPage(page: string) {
  emitPokerEvent('OPERATIONAL_INTEGRATION', page)
  return pages.view.current
}

test('an operator page opens with the token of the player, and the back arrow closes it', () => {
  const link = 'http://localhost:8080/pages/deposit?token=a%2Bb%2Fc%3D&device=mobile'
  expect(openPage('deposit')).toEqual({ show: true, linkKey: 'deposit', link })
  pages.handleBack()
  expect(pages.view.current.show).toBe(false)
})

test('an operator page closes when the session ends', () => {
  openPage('deposit')
  emitPokerEvent('SHOW_ERROR_MESSAGE_POPUP', 'signed in elsewhere')
  expect(pages.view.current.show).toBe(false)
})

test('a release build never sends the token over an unencrypted connection', () => {
  settings.allowPlainAddresses = false
  const opened = openPage('deposit')
  settings.allowPlainAddresses = true
  expect(opened.show).toBe(false)
})
