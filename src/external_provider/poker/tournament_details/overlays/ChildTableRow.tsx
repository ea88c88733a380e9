import { View, type ViewStyle } from 'react-native'
import { sumAmounts } from '#poker/core/amounts'
import { AnimatedButton } from '#poker/core/AnimatedButton'
import { ColorPalettesProvider } from '#poker/core/ColorPalettesProvider'
import { LOBBY_TABLE_STATUS_ICON } from '#poker/core/LOBBY_TABLE_STATUS_ICON'
import { toPagePoints } from '#poker/core/pageSizes'
import { ResponsiveHeight } from '#poker/core/responsive'
import { StaticKey } from '#poker/core/StaticKey'
import { LOBBY_LIST_DESKTOP } from '#poker/customer_build_config/images/LOBBY_LIST_DESKTOP'
import { TOURNAMENT_DETAILS_ICONS } from '#poker/customer_build_config/images/TOURNAMENT_DETAILS_ICONS'
import { showRegistrationStartTime, validateTableName } from '#poker/core/formatText'
import { getTournamentBadge } from '#poker/services/tournament/badge'
import type { ChildRow } from '#poker/services/tournament/linkedTournaments'
import { createResponsiveSheet } from '#shared/createResponsiveSheet'
import { TournamentRow } from '../TournamentRow'

type ChildTableRowProps = { tableData: ChildRow; onClickListItem: (child: ChildRow) => void }

/** The row of a satellite or flight. A tap opens the tournament, whatever its status. */
export function ChildTableRow({ tableData: child, onClickListItem }: ChildTableRowProps) {
  // Only desktop has room for the number of tickets.
  const prize = StaticKey.IS_DESKTOP_BROWSER ? `${child.tournamentWinnerCount} Ticket(s)` : 'Ticket'
  return (
    <View style={styles.row}>
      <AnimatedButton accessibilityLabel={child.tournamentName} onButtonPressed={() => onClickListItem(child)}>
        <TournamentRow
          title={validateTableName(child.tournamentName)}
          kindIcon={LOBBY_LIST_DESKTOP.tourney_icon_ticket}
          cells={[
            [LOBBY_TABLE_STATUS_ICON('prize'), prize],
            [TOURNAMENT_DETAILS_ICONS.blindsIcon, `${sumAmounts(child.buyIn, child.entryFee)}`],
            [
              LOBBY_TABLE_STATUS_ICON('playersTour'),
              `${child.tournamentPlayerCount} / ${child.tournamentMaxPlayerCount}`,
            ],
          ]}
          {...getTournamentBadge(child.tourStatus)}
          startTime={child.tournamentStartTime ? showRegistrationStartTime(child.tournamentStartTime) : ''}
        />
      </AnimatedButton>
    </View>
  )
}

const { row_bg, border_color } = ColorPalettesProvider.detail_lobby

const styles = createResponsiveSheet(() => ({
  row: {
    width: '100%',
    // On desktop, all values are on one line.
    height: StaticKey.IS_DESKTOP_BROWSER
      ? ResponsiveHeight(0.104074074, 0.084074074)
      : ResponsiveHeight(0.205333333, 0.104679803),
    overflow: 'hidden',
    borderRadius: toPagePoints(7),
    borderWidth: 1,
    borderColor: border_color,
    backgroundColor: row_bg,
  } satisfies ViewStyle,
}))
