import { StaticKey } from '#poker/core/StaticKey'
import { RegisterType } from '#poker/services/protocol/tournamentCodes'
import { comeBack } from '#poker/services/table/openTables/exits'
import type { TournamentSession } from './session'

/** Who asks, as every request of a player says it. */
export const player = () => ({
  userId: StaticKey.PROFILE_INFO_DATA?.userId ?? 0,
  userName: StaticKey.PROFILE_INFO_DATA?.username ?? '',
})

/** Registers the player, or takes him out again. Nothing is the answer when the server has not taken it. */
export async function register(tournament: TournamentSession, registerType: number) {
  // The answer and the call to his table may both be lost with his line.
  comeBack(`${tournament.tourId}T`)
  const answer = await tournament.ask('ScheduledTournmentRegRequest', {
    action: registerType === RegisterType.REGISTERED ? 'UNREGISTER' : 'REGISTER',
    tournamentId: tournament.tourId,
    ...player(),
    groupingType: StaticKey.PROFILE_INFO_DATA?.tournamentGroupingId ?? 0,
  })
  if (answer) void refreshBalance(tournament, answer.tournamentId)
  return answer
}

export async function refreshBalance(tournament: TournamentSession, roomId: number) {
  const answer = await tournament.ask('BalanceRefreshRequest', { roomId })
  const profile = StaticKey.PROFILE_INFO_DATA
  if (profile && typeof answer?.realBalance === 'number') profile.realBalance = answer.realBalance
}
