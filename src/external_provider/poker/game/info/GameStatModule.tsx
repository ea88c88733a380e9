import type { GameDataService } from '#poker/services/table/GameDataService'

export type GameStatModuleProps = { table: GameDataService; lobbyId: number; closeGameStatsPopup: () => void }

/** Who has won what at a table, and the table's rules. The figures have been asked for. */
export const GameStatModule = (_props: GameStatModuleProps) => null
