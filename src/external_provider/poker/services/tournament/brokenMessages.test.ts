import { StaticKey } from '#poker/core/StaticKey'
import { brokenOnes, tournamentExample } from '#poker/services/protocol/testing/broken'
import { updateMiniDetailsInfo } from '#poker/services/table/tournament/miniDetails'
import { DataHandler } from './DataHandler'

test('a broken field costs a line of the tournament, in its lobby and in the drawer beside its table', async () => {
  await StaticKey.languageChangeUpdate()
  const infoResponse = tournamentExample('TournamentInfoResponse')
  const tournamentWinnerList = [{ rank: 1, userName: 'Ada', prizeDetails: '650 65%' }]
  const details = { ...tournamentExample('TournamentDetailsRequest'), tournamentWinnerList }
  const faults: string[] = []
  for (const { what, message } of brokenOnes(details)) {
    const answer = { ...message, infoResponse } as never
    const shown = JSON.stringify([
      new DataHandler().createTournamentDetailsDataModel(answer),
      updateMiniDetailsInfo(answer),
    ])
    if (/undefined|NaN|\[object/.test(shown)) faults.push(`${what}: ${shown}`)
  }
  expect(faults).toEqual([])
})
