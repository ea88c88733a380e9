import { act, fireEvent, render, screen } from '@testing-library/react'
import type { ReactNode } from 'react'
import { createEmptyHandHistory } from '#poker/core/HandHistory'
import type { ProfileInfo } from '#poker/core/lobbyModel'
import { StaticKey } from '#poker/core/StaticKey'
import {
  generateMalformedMessages,
  getTableExample,
  getTournamentExample,
} from '#poker/services/protocol/testing/malformedMessages'
import { GameDataService } from '#poker/services/table/GameDataService'
import { DealMakingPopup } from './DealMakingPopup'
import { GameStatModule } from './GameStatModule'
import { HandHistoryPopup } from './HandHistoryPopup'
import { StatisticsPopUp } from './StatisticsPopUp'
import { TournamentMiniDetails } from './TournamentMiniDetails'

type DeliverResponse = (table: GameDataService, response: object) => void
const deliverResponse: DeliverResponse = (table, classObj) => table.responseAccumulator({ data: { classObj } })

const doNothing = () => {}
const acceptRequest = () => Promise.resolve(true)

const POPUPS: [
  name: string,
  response: object,
  createPopup: (table: GameDataService) => ReactNode,
  deliver: DeliverResponse,
][] = [
  [
    'the statistics of a player',
    { ...getTableExample('PlayerStatsResponse'), userId: 1000070 },
    (table) => (
      <StatisticsPopUp
        {...{
          table,
          lobbyId: 2,
          closePopup: doNothing,
          onClickEmoji: doNothing,
          sendPlayerNotesRequest: acceptRequest,
        }}
        playerModel={table.boardModel.players.find(({ userId }) => userId === 1000070)!}
      />
    ),
    deliverResponse,
  ],
  [
    'the statistics of a session',
    getTableExample('GameStatisticsResponse'),
    (table) => <GameStatModule table={table} lobbyId={1} closeGameStatsPopup={doNothing} />,
    deliverResponse,
  ],
  [
    'past hands',
    getTableExample('HandHistoryResponse'),
    (table) => (
      <HandHistoryPopup table={table} lobbyId={1} closePopup={doNothing} getHandHistoryInfoForPage={doNothing} />
    ),
    (table, response) => {
      StaticKey.HAND_HISTORY_MODEL_DATA = createEmptyHandHistory()
      deliverResponse(table, response)
    },
  ],
  [
    'a deal',
    getTournamentExample('DealRequest'),
    (table) => <DealMakingPopup table={table} title="Deal Making" onCheck={acceptRequest} />,
    (table, response) => table.emit('DealRequest', response),
  ],
  [
    'a tournament',
    getTournamentExample('TournamentDetailsRequest'),
    (table) => <TournamentMiniDetails table={table} closeHamburgerMenu={doNothing} onTablePressed={doNothing} />,
    (table, response) =>
      table.emit('TournamentDetailsResponse', table.tournamentGameHandler.generateMiniDetailsData(response as never)),
  ],
]

test.each(POPUPS)(
  'popups stay readable if the response is incomplete: %s',
  async (_name, response, createPopup, deliver) => {
    jest.useFakeTimers()
    await StaticKey.languageChangeUpdate()
    StaticKey.PROFILE_INFO_DATA = { userId: 5, username: 'Guest 5' } as ProfileInfo
    const table = GameDataService.getInstance('7')
    for (const action of ['InitResponse', 'JoinTableResponse', 'StartGameResponse'])
      deliverResponse(table, getTableExample(action))
    const problems: string[] = []
    for (const { description, message } of generateMalformedMessages(response as Record<string, unknown>)) {
      if (!description.endsWith('null')) continue
      const { unmount } = render(createPopup(table))
      act(() => deliver(table, message))
      const checkText = () => {
        const shown = document.body.textContent
        if (!shown || /NaN|undefined|null|\[object/.test(shown)) problems.push(`${description}: ${shown}`)
      }
      checkText()
      for (const tab of screen.queryAllByRole('tab').slice(1)) {
        fireEvent.click(tab)
        checkText()
      }
      unmount()
    }
    expect(problems).toEqual([])
    act(() => table.disconnectSocket('7'))
  },
)
