import { act, fireEvent, render, screen } from '@testing-library/react'
import type { ReactNode } from 'react'
import { emptyHandHistory } from '#poker/core/HandHistory'
import type { ProfileInfo } from '#poker/core/lobbyModel'
import { StaticKey } from '#poker/core/StaticKey'
import { brokenOnes, tableExample, tournamentExample } from '#poker/services/protocol/testing/broken'
import { GameDataService } from '#poker/services/table/GameDataService'
import { DealMakingPopup } from './DealMakingPopup'
import { GameStatModule } from './GameStatModule'
import { HandHistoryPopup } from './HandHistoryPopup'
import { StatisticsPopUp } from './StatisticsPopUp'
import { TournamentMiniDetails } from './TournamentMiniDetails'

type Tell = (table: GameDataService, answer: object) => void
const route: Tell = (table, classObj) => table.responseAccumulator({ data: { classObj } })

const nothing = () => {}
const taken = () => Promise.resolve(true)

const PAGES: [name: string, answer: object, page: (table: GameDataService) => ReactNode, tell: Tell][] = [
  [
    'the statistics of a player',
    { ...tableExample('PlayerStatsResponse'), userId: 1000070 },
    (table) => (
      <StatisticsPopUp
        {...{ table, lobbyId: 2, closePopup: nothing, onClickEmoji: nothing, sendPlayerNotesRequest: taken }}
        playerModel={table.boardModel.players.find(({ userId }) => userId === 1000070)!}
      />
    ),
    route,
  ],
  [
    'the figures of a visit',
    tableExample('GameStatisticsResponse'),
    (table) => <GameStatModule table={table} lobbyId={1} closeGameStatsPopup={nothing} />,
    route,
  ],
  [
    'past hands',
    tableExample('HandHistoryResponse'),
    (table) => <HandHistoryPopup table={table} lobbyId={1} closePopup={nothing} getHandHistoryInfoForPage={nothing} />,
    (table, answer) => {
      StaticKey.HAND_HISTORY_MODEL_DATA = emptyHandHistory()
      route(table, answer)
    },
  ],
  [
    'a deal',
    tournamentExample('DealRequest'),
    (table) => <DealMakingPopup table={table} title="Deal Making" onCheck={taken} />,
    (table, answer) => table.emit('DealRequest', answer),
  ],
  [
    'a tournament',
    tournamentExample('TournamentDetailsRequest'),
    (table) => <TournamentMiniDetails table={table} closeHamburgerMenu={nothing} onTablePressed={nothing} />,
    (table, answer) =>
      table.emit('TournamentDetailsResponse', table.tournamentGameHandler.generateMiniDetailsData(answer as never)),
  ],
]

test.each(PAGES)('whatever an answer leaves out, %s can be read', async (_name, answer, page, tell) => {
  jest.useFakeTimers()
  await StaticKey.languageChangeUpdate()
  StaticKey.PROFILE_INFO_DATA = { userId: 5, username: 'Guest 5' } as ProfileInfo
  const table = GameDataService.getInstance('7')
  for (const action of ['InitResponse', 'JoinTableResponse', 'StartGameResponse']) route(table, tableExample(action))
  const faults: string[] = []
  for (const { what, message } of brokenOnes(answer as Record<string, unknown>)) {
    if (!what.endsWith('null')) continue
    const { unmount } = render(page(table))
    act(() => tell(table, message))
    const read = () => {
      const shown = document.body.textContent
      if (!shown || /NaN|undefined|null|\[object/.test(shown)) faults.push(`${what}: ${shown}`)
    }
    read()
    for (const tab of screen.queryAllByRole('tab').slice(1)) {
      fireEvent.click(tab)
      read()
    }
    unmount()
  }
  expect(faults).toEqual([])
  act(() => table.disconnectSocket('7'))
})
