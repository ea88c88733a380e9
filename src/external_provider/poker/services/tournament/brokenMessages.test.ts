import { StaticKey } from '#poker/core/StaticKey'
import { generateMalformedMessages, getTournamentExample } from '#poker/services/protocol/testing/malformedMessages'
import { updateMiniDetailsInfo } from '#poker/services/table/tournament/miniDetails'
import { DataHandler } from './DataHandler'

test('tournament details never show "undefined", "NaN" or "[object" for a malformed field', async () => {
  await StaticKey.languageChangeUpdate()
  const infoResponse = getTournamentExample('TournamentInfoResponse')
  const tournamentWinnerList = [{ rank: 1, userName: 'Ada', prizeDetails: '650 65%' }]
  const details = { ...getTournamentExample('TournamentDetailsRequest'), tournamentWinnerList }
  const faults: string[] = []
  for (const { what, message } of generateMalformedMessages(details)) {
    const answer = { ...message, infoResponse } as never
    const shown = JSON.stringify([
      new DataHandler().createTournamentDetailsDataModel(answer),
      updateMiniDetailsInfo(answer),
    ])
    if (/undefined|NaN|\[object/.test(shown)) faults.push(`${what}: ${shown}`)
  }
  expect(faults).toEqual([])
})
