import { LOBBY_TABLE_STATUS_ICON } from '#poker/core/LOBBY_TABLE_STATUS_ICON'
import { StaticKey } from '#poker/core/StaticKey'
import { LOBBY_LIST_DESKTOP } from '#poker/customer_build_config/images/LOBBY_LIST_DESKTOP'
import { TournamentRow } from '#poker/tournament_details/TournamentRow'
import type { TournamentTexts } from './tournamentTexts'

const { prizeIconTour, winnerIconTour, playersIconTour } = StaticKey.LOBBY_ICONS

export function TableListTournament({ title, kindIcon, badge, status, start, priceIcon, ...texts }: TournamentTexts) {
  const cells = [
    [priceIcon ?? '', texts.price],
    [prizeIconTour, texts.prize],
    [winnerIconTour, texts.winners],
    [playersIconTour, texts.entries],
  ] as const
  return (
    <TournamentRow
      title={title}
      kindIcon={LOBBY_LIST_DESKTOP[kindIcon]}
      cells={priceIcon ? cells.map(([icon, value]) => [LOBBY_TABLE_STATUS_ICON(icon), value] as const) : []}
      badge={badge}
      status={status}
      startTime={start}
    />
  )
}
