import { act, fireEvent, render, screen, waitFor } from '@testing-library/react'
import { SCREEN_NAMES } from '#poker/core/PokerEnums'
import { StaticKey } from '#poker/core/StaticKey'
import { createActiveTable } from '#poker/services/table/openTables/activeTables'
import { showActionPrompt, showMessage, emitPokerEvent } from '#poker/services/uiEvents'
import { MainPopUpContainer } from './MainPopUpContainer'

const details = { lobbyId: 1, gameId: 1, isRitTable: false, maxPlayers: 6, smallBlind: 1, bigBlind: 2, serverURL: '' }
const onOkay = jest.fn()

test.each([
  ['a message', SCREEN_NAMES.GAME, true, () => showMessage('Full')],
  ['a message', SCREEN_NAMES.LOBBY, true, () => showMessage('Full')],
  ['a message with a "Later" button', SCREEN_NAMES.GAME, true, () => showActionPrompt('A seat', 'Open table', onOkay)],
  ['a message that must be answered', SCREEN_NAMES.GAME, false, () => showMessage('No lobby', onOkay)],
])('with %s on the %s screen, the waiting table can be opened: %s', async (_message, screenName, canOpen, show) => {
  await StaticKey.languageChangeUpdate()
  const heron = createActiveTable({ ...details, roomId: 7, boardId: '7', tournamentName: 'Heron' })
  StaticKey.ACTIVE_TABLES_DATA = [{ ...heron, active: false, timerActive: true }]
  render(<MainPopUpContainer screenName={screenName} onSessionExpiry={() => {}} />)
  act(show)
  const tile = screen.queryByRole('button', { name: 'Open table Heron' })
  if (tile) fireEvent.click(tile)
  expect([tile !== null, screen.queryByRole('alertdialog') === null]).toEqual([canOpen, canOpen])
  expect(StaticKey.ACTIVE_TABLES_DATA[0]!.active).toBe(canOpen)
  expect(onOkay).not.toHaveBeenCalled()
})

test('a message hides "Reconnecting...", which returns when the message is closed', async () => {
  await StaticKey.languageChangeUpdate()
  render(<MainPopUpContainer screenName={SCREEN_NAMES.LOBBY} onSessionExpiry={() => {}} />)
  const isReconnectingShown = () => screen.queryByText(/Reconnecting/) !== null
  act(() => void emitPokerEvent('SHOW_DISCONNECTION_POPUP', true, ''))
  expect(isReconnectingShown()).toBe(true)
  act(() => showMessage('No tournament', onOkay))
  expect(isReconnectingShown()).toBe(false)
  fireEvent.click(screen.getByRole('button', { name: 'Okay' }))
  await waitFor(() => expect(isReconnectingShown()).toBe(true))
})
