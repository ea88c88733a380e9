import { act, fireEvent, render, screen, waitFor } from '@testing-library/react'
import { SCREEN_NAMES } from '#poker/core/PokerEnums'
import { StaticKey } from '#poker/core/StaticKey'
import { newActiveTable } from '#poker/services/table/openTables/activeTables'
import { offer, showMessage, tell } from '#poker/services/tell'
import { MainPopUpContainer } from './MainPopUpContainer'

const details = { lobbyId: 1, gameId: 1, isRitTable: false, maxPlayers: 6, smallBlind: 1, bigBlind: 2, serverURL: '' }
const onOkay = jest.fn()

test.each([
  ['a notice', SCREEN_NAMES.GAME, () => showMessage('Full'), true],
  ['a notice', SCREEN_NAMES.LOBBY, () => showMessage('Full'), true],
  ['an offer', SCREEN_NAMES.GAME, () => offer('A seat', 'Open table', onOkay), true],
  ['what has to be answered', SCREEN_NAMES.GAME, () => showMessage('No lobby', onOkay), false],
])('one press leads from %s over the %s to the table that asks him', async (_what, screenName, say, leads) => {
  await StaticKey.languageChangeUpdate()
  const heron = newActiveTable({ ...details, roomId: 7, boardId: '7', tournamentName: 'Heron' })
  StaticKey.ACTIVE_TABLES_DATA = [{ ...heron, active: false, timerActive: true }]
  render(<MainPopUpContainer screenName={screenName} onSessionExpiry={() => {}} />)
  act(say)
  const tile = screen.queryByRole('button', { name: 'Open table Heron' })
  if (tile) fireEvent.click(tile)
  expect([tile !== null, screen.queryByRole('alertdialog') === null]).toEqual([leads, leads])
  expect(StaticKey.ACTIVE_TABLES_DATA[0]!.active).toBe(leads)
  expect(onOkay).not.toHaveBeenCalled()
})

test('a message can be read while the lobby has no connection, and after it the player sees that it has none', async () => {
  await StaticKey.languageChangeUpdate()
  render(<MainPopUpContainer screenName={SCREEN_NAMES.LOBBY} onSessionExpiry={() => {}} />)
  const isHinted = () => screen.queryByText(/Reconnecting/) !== null
  act(() => void tell('SHOW_DISCONNECTION_POPUP', true, ''))
  expect(isHinted()).toBe(true)
  act(() => showMessage('No tournament', onOkay))
  expect(isHinted()).toBe(false)
  fireEvent.click(screen.getByRole('button', { name: 'Okay' }))
  await waitFor(() => expect(isHinted()).toBe(true))
})
