import { toNumber, type NumberLike } from '#poker/core/toNumber'
import type { TournamentLobbyDetails, TournamentLobbyInfo } from '#poker/services/protocol/tournamentDetails'

/** The server's details and its info record about blinds and fees. `infoResponse` is empty until it arrives. */
export type DetailsRecord = TournamentLobbyDetails & { infoResponse: Partial<TournamentLobbyInfo> }

/** A heading with its value. The key only distinguishes the items of a list. */
export type InfoItem = Record<string, { heading: string; value: NumberLike }>

export const isBounty = (bountyTournament: unknown) => [1, 2].includes(toNumber(bountyTournament))

export const isMultiDay = ({ details }: DetailsRecord) => details.multiDay === 1 || details.multiDay === 2
