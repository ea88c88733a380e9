import { num, type Num } from '#poker/core/num'
import type { TournamentLobbyDetails, TournamentLobbyInfo } from '#poker/services/protocol/tournamentDetails'

/** The details as the server sent them, with what it said before about blinds and fees; empty when it has not yet. */
export type DetailsRecord = TournamentLobbyDetails & { infoResponse: Partial<TournamentLobbyInfo> }

/** Two texts of a list. The key only tells the items apart. */
export type InfoItem = Record<string, { heading: string; value: Num }>

export const isBounty = (bountyTournament: unknown) => [1, 2].includes(num(bountyTournament))

export const isMultiDay = ({ details }: DetailsRecord) => details.multiDay === 1 || details.multiDay === 2
