import { toNumber, type NumberLike } from '#poker/core/toNumber'
import type { TournamentLobbyDetails, TournamentLobbyInfo } from '#poker/services/protocol/tournamentDetails'

/**
 * A tournament's details. `infoResponse` is the server's info record about blinds and fees, or empty until it arrives.
 */
export type DetailsRecord = TournamentLobbyDetails & { infoResponse: Partial<TournamentLobbyInfo> }

/** A heading with its value. The key only distinguishes the items of a list. */
export type InfoItem = Record<string, { heading: string; value: NumberLike }>

/** Returns whether a tournament has bounties. The popups for rebuys and add-ons only show a bounty of type 1. */
export const isBounty = (bountyTournament: unknown) => [1, 2].includes(toNumber(bountyTournament))

export const isMultiDay = ({ details }: DetailsRecord) => details.multiDay === 1 || details.multiDay === 2
