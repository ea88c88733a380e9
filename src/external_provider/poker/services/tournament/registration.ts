import { StaticKey } from '#poker/core/StaticKey'
import { RegisterType } from '#poker/services/protocol/tournamentCodes'
import { cancelExit } from '#poker/services/table/openTables/tableExits'
import type { TournamentSession } from './session'

/** Returns the request fields that identify the player. */
export const getPlayerFields = () => ({
  userId: StaticKey.PROFILE_INFO_DATA?.userId ?? 0,
  userName: StaticKey.PROFILE_INFO_DATA?.username ?? '',
})

/** Registers or unregisters the player. Returns undefined if the request failed. */
export async function sendRegistration(tournament: TournamentSession, registerType: number) {
  // Cancel a pending exit first. Otherwise, the exit would continue if the response gets lost.
  cancelExit(`${tournament.tourId}T`)
  const answer = await tournament.sendRequest('ScheduledTournmentRegRequest', {
    action: registerType === RegisterType.REGISTERED ? 'UNREGISTER' : 'REGISTER',
    tournamentId: tournament.tourId,
    ...getPlayerFields(),
    groupingType: StaticKey.PROFILE_INFO_DATA?.tournamentGroupingId ?? 0,
  })
  if (answer) void refreshBalance(tournament, answer.tournamentId)
  return answer
}

export async function refreshBalance(tournament: TournamentSession, roomId: number) {
  const answer = await tournament.sendRequest('BalanceRefreshRequest', { roomId })
  const profile = StaticKey.PROFILE_INFO_DATA
  if (profile && typeof answer?.realBalance === 'number') profile.realBalance = answer.realBalance
}
