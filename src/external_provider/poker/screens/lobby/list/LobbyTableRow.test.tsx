import { fireEvent, render, screen, waitFor } from '@testing-library/react'
import { createLobbyTable } from '#poker/services/lobby/rows'
import { enterLobby, tableEntry } from '#poker/services/lobby/testing/lobby'
import { LobbyTableRow } from './LobbyTableRow'
import { tableTexts } from './tableTexts'

test('a tap opens the table that was touched, although another one has taken its place since', async () => {
  enterLobby()
  const [oak, elm] = ['Oak', 'Elm'].map((tournamentName) => createLobbyTable(tableEntry({ tournamentName })))
  const opened = jest.fn()
  const place = (row = oak!) => <LobbyTableRow tableData={row} top={0} onClickListItem={opened} {...tableTexts(row)} />
  const { rerender } = render(place())
  fireEvent.mouseDown(screen.getByRole('button'), { button: 0, buttons: 1 })
  rerender(place(elm))
  fireEvent.mouseUp(screen.getByRole('button'), { button: 0 })
  fireEvent.click(screen.getByRole('button'))
  await waitFor(() => expect(opened).toHaveBeenCalled())
  expect(opened.mock.calls).toEqual([[oak]])
})
