import { View, type ViewStyle } from 'react-native'
import { sum } from '#poker/core/amounts'
import { AnimatedButton } from '#poker/core/AnimatedButton'
import { ColorPalettesProvider } from '#poker/core/ColorPalettesProvider'
import { LOBBY_TABLE_STATUS_ICON } from '#poker/core/LOBBY_TABLE_STATUS_ICON'
import { pagePoints } from '#poker/core/pageSizes'
import { ResponsiveHeight } from '#poker/core/responsive'
import { StaticKey } from '#poker/core/StaticKey'
import { LOBBY_LIST_DESKTOP } from '#poker/customer_build_config/images/LOBBY_LIST_DESKTOP'
import { TOURNAMENT_DETAILS_ICONS } from '#poker/customer_build_config/images/TOURNAMENT_DETAILS_ICONS'
import { showRegistrationStartTime, validateTableName } from '#poker/core/shortTexts'
import { badgeOf } from '#poker/services/tournament/badge'
import type { ChildRow } from '#poker/services/tournament/linked'
import { responsiveSheet } from '#shared/responsiveSheet'
import { TournamentRow } from '../TournamentRow'

type ChildTableRowProps = { tableData: ChildRow; onClickListItem: (child: ChildRow) => void }

/** A satellite or a flight; a tap opens it, whatever its state. */
export function ChildTableRow({ tableData: child, onClickListItem }: ChildTableRowProps) {
  // A desk has room to say how many tickets there are.
  const prize = StaticKey.IS_DESKTOP_BROWSER ? `${child.tournamentWinnerCount} Ticket(s)` : 'Ticket'
  return (
    <View style={styles.row}>
      <AnimatedButton accessibilityLabel={child.tournamentName} onButtonPressed={() => onClickListItem(child)}>
        <TournamentRow
          title={validateTableName(child.tournamentName)}
          kind={LOBBY_LIST_DESKTOP.tourney_icon_ticket}
          cells={[
            [LOBBY_TABLE_STATUS_ICON('prize'), prize],
            [TOURNAMENT_DETAILS_ICONS.blindsIcon, `${sum(child.buyIn, child.entryFee)}`],
            [
              LOBBY_TABLE_STATUS_ICON('playersTour'),
              `${child.tournamentPlayerCount} / ${child.tournamentMaxPlayerCount}`,
            ],
          ]}
          {...badgeOf(child.tourStatus)}
          start={child.tournamentStartTime ? showRegistrationStartTime(child.tournamentStartTime) : ''}
        />
      </AnimatedButton>
    </View>
  )
}

const { row_bg, border_color } = ColorPalettesProvider.detail_lobby

const styles = responsiveSheet(() => ({
  row: {
    width: '100%',
    height: ResponsiveHeight(0.205333333, 0.104679803),
    overflow: 'hidden',
    borderRadius: pagePoints(7),
    borderWidth: 1,
    borderColor: border_color,
    backgroundColor: row_bg,
  } satisfies ViewStyle,
}))
