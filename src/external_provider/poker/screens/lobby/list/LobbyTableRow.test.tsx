import { act, fireEvent, render, screen } from '@testing-library/react'
import { createLobbyTable } from '#poker/services/lobby/rows'
import { enterLobby, tableEntry } from '#poker/services/lobby/testing/lobby'
import { LobbyTableRow } from './LobbyTableRow'
import { tableTexts } from './tableTexts'

test.each([
  { opens: 'the table that was touched, although another one has taken its place since', pressedAfter: 0, name: 'Oak' },
  { opens: 'the table that is read, although a finger has scrolled there before', pressedAfter: 5000, name: 'Elm' },
])('a press opens $opens', async ({ pressedAfter, name }) => {
  jest.useFakeTimers()
  enterLobby()
  const [oak, elm] = ['Oak', 'Elm'].map((tournamentName) => createLobbyTable(tableEntry({ tournamentName })))
  const opened = jest.fn()
  const place = (row = oak!) => <LobbyTableRow tableData={row} top={0} onClickListItem={opened} {...tableTexts(row)} />
  const { rerender } = render(place())
  fireEvent.mouseDown(screen.getByRole('button'), { button: 0, buttons: 1 })
  rerender(place(elm))
  fireEvent.mouseUp(screen.getByRole('button'), { button: 0 })
  jest.advanceTimersByTime(pressedAfter)
  fireEvent.click(screen.getByRole('button'))
  await act(() => jest.advanceTimersByTimeAsync(200))
  expect(opened.mock.calls).toEqual([[name === 'Oak' ? oak : elm]])
})
