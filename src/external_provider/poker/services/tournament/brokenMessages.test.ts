import { StaticKey } from '#poker/core/StaticKey'
import { generateMalformedMessages, getTournamentExample } from '#poker/services/protocol/testing/malformedMessages'
import { updateMiniDetailsInfo } from '#poker/services/table/tournament/miniDetails'
import { DataHandler } from './DataHandler'

test('tournament details never show "undefined", "NaN" or "[object" for a malformed field', async () => {
  await StaticKey.languageChangeUpdate()
  const infoResponse = getTournamentExample('TournamentInfoResponse')
  const tournamentWinnerList = [{ rank: 1, userName: 'Ada', prizeDetails: '650 65%' }]
  const details = { ...getTournamentExample('TournamentDetailsRequest'), tournamentWinnerList }
  const problems: string[] = []
  for (const { description, message } of generateMalformedMessages(details)) {
    const malformedDetails = { ...message, infoResponse } as never
    const shownTexts = JSON.stringify([
      new DataHandler().createTournamentDetailsDataModel(malformedDetails),
      updateMiniDetailsInfo(malformedDetails),
    ])
    if (/undefined|NaN|\[object/.test(shownTexts)) problems.push(`${description}: ${shownTexts}`)
  }
  expect(problems).toEqual([])
})
