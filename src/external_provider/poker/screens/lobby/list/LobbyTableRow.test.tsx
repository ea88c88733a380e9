import { act, fireEvent, render, screen } from '@testing-library/react'
import { createLobbyTable } from '#poker/services/lobby/rows'
import { enterLobby, createTableEntry } from '#poker/services/lobby/testing/lobbyFixtures'
import { LobbyTableRow } from './LobbyTableRow'
import { getTableTexts } from './tableTexts'

test.each([
  { opens: 'the table that was touched, even if another one has replaced it since', pressedAfter: 0, name: 'Oak' },
  { opens: 'the table now in that row, if the last touch was seconds ago', pressedAfter: 5000, name: 'Elm' },
])('a press on a lobby row opens $opens', async ({ pressedAfter, name }) => {
  jest.useFakeTimers()
  enterLobby()
  const [oak, elm] = ['Oak', 'Elm'].map((tournamentName) => createLobbyTable(createTableEntry({ tournamentName })))
  const opened = jest.fn()
  const createRow = (row = oak!) => (
    <LobbyTableRow tableData={row} top={0} onClickListItem={opened} {...getTableTexts(row)} />
  )
  const { rerender } = render(createRow())
  fireEvent.mouseDown(screen.getByRole('button'), { button: 0, buttons: 1 })
  rerender(createRow(elm))
  fireEvent.mouseUp(screen.getByRole('button'), { button: 0 })
  jest.advanceTimersByTime(pressedAfter)
  fireEvent.click(screen.getByRole('button'))
  await act(() => jest.advanceTimersByTimeAsync(200))
  expect(opened.mock.calls).toEqual([[name === 'Oak' ? oak : elm]])
})
