import { act, render, screen } from '@testing-library/react'
import type { ComponentType } from 'react'
import { View } from 'react-native'
import { environment } from '#poker/core/environment'
import { StaticKey } from '#poker/core/StaticKey'
import { tell } from '#poker/services/tell'
import { DataHandler } from '#poker/services/tournament/DataHandler'
import { TournamentEntries } from '#poker/tournament_details/lists/TournamentEntries'
import { processValues } from '#shared/processValues'
import { LobbyLogoutPopUp } from './lobby/logout/LobbyLogoutPopUp'
import { LobbyProfilePopup } from './lobby/menu/LobbyProfilePopup'
import { MainPopUpContainer } from './overlays/MainPopUpContainer'
import { ExternalWindowHandling } from './pages/ExternalWindowHandling'

const pass = (ms: number) => act(() => jest.advanceTimersByTimeAsync(ms))

/** Whether the last thing drawn, which lies above all others, is empty and fills its frame. */
function isCovered() {
  let top: Element = screen.getByTestId('screen')
  while (top.lastElementChild) top = top.lastElementChild
  const { position, top: up, bottom } = getComputedStyle(top)
  return top.textContent === '' && position === 'absolute' && up === bottom
}

beforeEach(() => {
  jest.useFakeTimers()
  void StaticKey.languageChangeUpdate()
  environment.externalLinks.baseWebViewUrl = 'https://pages.example'
})

test.each<[string, string, ComponentType, () => void]>([
  ['a popup of the lobby', 'dialog', LobbyLogoutPopUp, () => tell('OPEN_LOGOUT_MODEL', true)],
  ['the side menu', 'menu', LobbyProfilePopup, () => tell('OPEN_LOBBY_MENU', 'lobbyProfilePopup')],
  ['a page', 'heading', ExternalWindowHandling, () => tell('OPERATIONAL_INTEGRATION', 'deposit')],
])('the second tap on what opens %s does nothing to it', async (_name, role, Opened, open) => {
  render(
    <View testID="screen">
      <Opened />
    </View>,
  )
  await pass(400)
  act(open)
  await pass(100)
  expect(screen.getByRole(role)).toBeTruthy()
  expect(isCovered()).toBe(true)
  await pass(300)
  expect(isCovered()).toBe(false)
})

test('the keyboard of a search gives way to the table that asks him, and the next keys press nothing below it', async () => {
  Object.assign(DataHandler.tournamentDetailsObject, { entries: [] })
  Object.assign(window, { visualViewport: { height: window.innerHeight - 290, scale: 1 } })
  render(
    <View testID="screen">
      <TournamentEntries position={1} />
      <MainPopUpContainer screenName="tournamentDetails" onSessionExpiry={() => {}} />
    </View>,
  )
  await pass(800)
  expect(isCovered()).toBe(false)
  act(() => screen.getByLabelText('Search by player').focus())
  act(() => processValues.askingTable.show({ tournamentName: 'Heron' }))
  expect(document.activeElement).toBe(document.body)
  await pass(700)
  expect(isCovered()).toBe(true)
  await pass(100)
  expect(isCovered()).toBe(false)
})
