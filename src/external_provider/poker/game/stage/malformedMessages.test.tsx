import { act, render } from '@testing-library/react'
import type { ProfileInfo } from '#poker/core/lobbyModel'
import { StaticKey } from '#poker/core/StaticKey'
import {
  BROKEN_TEXT,
  generateMalformedMessages,
  getTableExample,
} from '#poker/services/protocol/testing/malformedMessages'
import { addActiveTable, createActiveTable } from '#poker/services/table/openTables/activeTables'
import { GameDataService } from '#poker/services/table/GameDataService'
import { BoardContainer } from './BoardContainer'

const HAND = [
  'InitResponse',
  'JoinTableResponse',
  'StartGameResponse',
  'TimeRemainResponse',
  'UserButtonActionResponse',
  'RoundResponse',
  'WinnerResponse',
].map(getTableExample)

test('malformed messages never leave a table empty or make it show "undefined" or "NaN"', async () => {
  jest.useFakeTimers()
  void StaticKey.languageChangeUpdate()
  await jest.advanceTimersByTimeAsync(10)
  StaticKey.PROFILE_INFO_DATA = { userId: 5, username: 'Guest 5' } as ProfileInfo
  Object.assign(StaticKey.GAME_DIMENSION, { width: 375, height: 812 })
  const tableFields = { roomId: 7, boardId: '7', lobbyId: 1, gameId: 1, isRitTable: true, maxPlayers: 2, serverURL: '' }
  const record = createActiveTable({ ...tableFields, tournamentName: 'Harbour', smallBlind: 1, bigBlind: 2 })
  addActiveTable(record)
  const table = GameDataService.getInstance('7')
  render(<BoardContainer record={record} onTableMoved={() => {}} />)
  // Wait until the background behind the table has loaded.
  await act(() => jest.advanceTimersByTimeAsync(10))
  const handleMessages = (...messages: object[]) =>
    act(() => messages.forEach((classObj) => table.responseAccumulator({ data: { classObj } })))

  const problems: string[] = []
  for (const [count, validMessage] of HAND.entries())
    for (const { description, message } of generateMalformedMessages(validMessage)) {
      // Skip texts and numbers. They are converted when they are read, so only null and objects can cause wrong output.
      if (!description.endsWith('null') && !description.endsWith('}')) continue
      handleMessages(...HAND.slice(0, count), message)
      const shownText = document.body.textContent
      const isBroken = !shownText || /NaN|undefined|null|\[object/.test(shownText) || shownText.includes(BROKEN_TEXT)
      if (isBroken) problems.push(`${String(validMessage.action)}, ${description}: ${shownText}`)
    }
  expect(problems).toEqual([])
  act(() => table.disconnectSocket('7'))
})
