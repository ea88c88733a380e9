import type { TournamentRecord } from '#poker/core/lobbyModel'
import { toNumber } from '#poker/core/toNumber'
import { TournamentStatusCode } from '#poker/services/protocol/tournamentCodes'
import type { ChildTournament, LinkedTournament } from '#poker/services/protocol/tournamentDetails'
import { toText } from '#shared/text'

/** Returns the data needed to open a linked tournament. */
export const toTournamentRecord = ({ id, serverURL, tournamentName }: LinkedTournament): TournamentRecord => ({
  tournamentId: id,
  roomId: id,
  serverURL,
  tournamentName: toText(tournamentName),
  gameId: 0,
})

/** Returns the row of a satellite or a flight in the list of linked tournaments. */
export const toChildRow = (child: ChildTournament) => ({
  ...toTournamentRecord(child),
  buyIn: child.buyIn,
  entryFee: child.entryFee,
  tournamentStartTime: child.tournamentStartTime,
  tournamentPlayerCount: toNumber(child.tournamentPlayerCount),
  tournamentMaxPlayerCount: child.tournamentMaxPlayers ?? 0,
  tourStatus: child.registrationStatus === 1 ? TournamentStatusCode.REGISTERED : child.tournamentStatus,
  tournamentWinnerCount: toNumber(child.noOfWinners),
})
export type ChildRow = ReturnType<typeof toChildRow>
