export type GameStatsMiniDetailsProps = { lobbyId: number; onGameInfoPress: () => void; onLeaderboardPress: () => void }

/** The two information buttons under the header. */
export const GameStatsMiniDetails = (_props: GameStatsMiniDetailsProps) => null
