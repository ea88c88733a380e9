import type { GameDataService } from '#poker/services/table/GameDataService'

export type TournamentMiniDetailsProps = {
  table: GameDataService
  closeHamburgerMenu: () => void
  /** Another table of the tournament, as "<tournament>T<table>". */
  onTablePressed: (boardId: string) => void
}

/** The tournament in a drawer: ranking, prizes, tables, blinds. The details have been asked for. */
export const TournamentMiniDetails = (_props: TournamentMiniDetailsProps) => null
