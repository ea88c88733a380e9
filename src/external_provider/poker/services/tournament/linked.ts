import { num } from '#poker/core/num'
import { TourStatus } from '#poker/services/protocol/tournamentCodes'
import type { ChildTournament, LinkedTournament } from '#poker/services/protocol/tournamentDetails'
import { text } from '#shared/text'

/** What the screen has to know of a tournament to open it: a row of the lobby has it, and every link. */
export type TournamentRecord = {
  tournamentId: number
  /** The tournament's id once more: it names the connection. */
  roomId: number
  serverURL: string
  tournamentName: string
  gameId?: number
}

/** The tournament that this one leads to. */
export const parentOf = ({ id, serverURL, tournamentName }: LinkedTournament): TournamentRecord => ({
  tournamentId: id,
  roomId: id,
  serverURL,
  tournamentName: text(tournamentName),
  gameId: 0,
})

/** A satellite or a flight. */
export const childOf = (child: ChildTournament) => ({
  ...parentOf(child),
  buyIn: child.buyIn,
  entryFee: child.entryFee,
  tournamentStartTime: child.tournamentStartTime,
  tournamentPlayerCount: num(child.tournamentPlayerCount),
  tournamentMaxPlayerCount: child.tournamentMaxPlayers ?? 0,
  tourStatus: child.registrationStatus === 1 ? TourStatus.REGISTERED : child.tournamentStatus,
  tournamentWinnerCount: num(child.noOfWinners),
})
export type ChildRow = ReturnType<typeof childOf>
