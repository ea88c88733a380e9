import { act, render, screen } from '@testing-library/react'
import type { ComponentType } from 'react'
import { View } from 'react-native'
import { environment } from '#poker/core/environment'
import { StaticKey } from '#poker/core/StaticKey'
import { emitPokerEvent } from '#poker/services/uiEvents'
import { DataHandler } from '#poker/services/tournament/DataHandler'
import { TournamentEntries } from '#poker/tournament_details/lists/TournamentEntries'
import { processValues } from '#shared/processValues'
import { LobbyLogoutPopUp } from './lobby/logout/LobbyLogoutPopUp'
import { LobbyProfilePopup } from './lobby/menu/LobbyProfilePopup'
import { MainPopUpContainer } from './overlays/MainPopUpContainer'
import { ExternalWindowHandling } from './pages/ExternalWindowHandling'

const advanceTime = (ms: number) => act(() => jest.advanceTimersByTimeAsync(ms))

/** Returns whether the topmost view, which is the last one rendered, is an empty cover that blocks taps. */
function isCovered() {
  let view: Element = screen.getByTestId('screen')
  while (view.lastElementChild) view = view.lastElementChild
  const { position, top, bottom } = getComputedStyle(view)
  return view.textContent === '' && position === 'absolute' && top === bottom
}

beforeEach(() => {
  jest.useFakeTimers()
  void StaticKey.languageChangeUpdate()
  environment.externalLinks.baseWebViewUrl = 'https://pages.example'
})

test.each<[string, string, ComponentType, () => void]>([
  ['a popup of the lobby', 'dialog', LobbyLogoutPopUp, () => emitPokerEvent('OPEN_LOGOUT_MODEL', true)],
  ['the side menu', 'menu', LobbyProfilePopup, () => emitPokerEvent('OPEN_LOBBY_MENU', 'lobbyProfilePopup')],
  ['an operator page', 'heading', ExternalWindowHandling, () => emitPokerEvent('OPERATIONAL_INTEGRATION', 'deposit')],
])('the second tap of a double tap that opens %s is ignored', async (_name, role, Opened, open) => {
  render(
    <View testID="screen">
      <Opened />
    </View>,
  )
  await advanceTime(400)
  act(open)
  await advanceTime(100)
  expect(screen.getByRole(role)).toBeTruthy()
  expect(isCovered()).toBe(true)
  await advanceTime(300)
  expect(isCovered()).toBe(false)
})

test('the search keyboard closes when a table is waiting, and taps are then ignored for a moment', async () => {
  Object.assign(DataHandler.tournamentDetailsObject, { entries: [] })
  Object.assign(window, { visualViewport: { height: window.innerHeight - 290, scale: 1 } })
  render(
    <View testID="screen">
      <TournamentEntries position={1} />
      <MainPopUpContainer screenName="tournamentDetails" onSessionExpiry={() => {}} />
    </View>,
  )
  await advanceTime(800)
  expect(isCovered()).toBe(false)
  act(() => screen.getByLabelText('Search by player').focus())
  act(() => processValues.waitingTable.show({ tournamentName: 'Heron' }))
  expect(document.activeElement).toBe(document.body)
  await advanceTime(700)
  expect(isCovered()).toBe(true)
  await advanceTime(100)
  expect(isCovered()).toBe(false)
})
