import { act, fireEvent, render, screen, waitFor } from '@testing-library/react'
import { SCREEN_NAMES } from '#poker/core/PokerEnums'
import { StaticKey } from '#poker/core/StaticKey'
import { createActiveTable } from '#poker/services/table/openTables/activeTables'
import { showActionPrompt, showMessage, emitPokerEvent } from '#poker/services/uiEvents'
import { MainPopUpContainer } from './MainPopUpContainer'

const details = { lobbyId: 1, gameId: 1, isRitTable: false, maxPlayers: 6, smallBlind: 1, bigBlind: 2, serverURL: '' }
const onOkay = jest.fn()

test.each([
  ['a notice', SCREEN_NAMES.GAME, () => showMessage('Full'), true],
  ['a notice', SCREEN_NAMES.LOBBY, () => showMessage('Full'), true],
  ['an offer', SCREEN_NAMES.GAME, () => showActionPrompt('A seat', 'Open table', onOkay), true],
  ['an error', SCREEN_NAMES.GAME, () => showMessage('No lobby', onOkay), false],
])('%s on the %s screen hides the waiting table only if it needs an answer', async (_what, screenName, say, leads) => {
  await StaticKey.languageChangeUpdate()
  const heron = createActiveTable({ ...details, roomId: 7, boardId: '7', tournamentName: 'Heron' })
  StaticKey.ACTIVE_TABLES_DATA = [{ ...heron, active: false, timerActive: true }]
  render(<MainPopUpContainer screenName={screenName} onSessionExpiry={() => {}} />)
  act(say)
  const tile = screen.queryByRole('button', { name: 'Open table Heron' })
  if (tile) fireEvent.click(tile)
  expect([tile !== null, screen.queryByRole('alertdialog') === null]).toEqual([leads, leads])
  expect(StaticKey.ACTIVE_TABLES_DATA[0]!.active).toBe(leads)
  expect(onOkay).not.toHaveBeenCalled()
})

test('a message hides "Reconnecting...", which returns when the message is closed', async () => {
  await StaticKey.languageChangeUpdate()
  render(<MainPopUpContainer screenName={SCREEN_NAMES.LOBBY} onSessionExpiry={() => {}} />)
  const isHinted = () => screen.queryByText(/Reconnecting/) !== null
  act(() => void emitPokerEvent('SHOW_DISCONNECTION_POPUP', true, ''))
  expect(isHinted()).toBe(true)
  act(() => showMessage('No tournament', onOkay))
  expect(isHinted()).toBe(false)
  fireEvent.click(screen.getByRole('button', { name: 'Okay' }))
  await waitFor(() => expect(isHinted()).toBe(true))
})
