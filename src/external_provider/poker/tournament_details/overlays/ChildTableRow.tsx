import { sum } from '#poker/core/amounts'
import { Image, Text, type TextStyle, View, type ViewStyle } from 'react-native'
import { AnimatedButton } from '#poker/core/AnimatedButton'
import { ColorPalettesProvider } from '#poker/core/ColorPalettesProvider'
import { CustomImageRender } from '#poker/core/CustomImageRender'
import { LOBBY_TABLE_STATUS_ICON } from '#poker/core/LOBBY_TABLE_STATUS_ICON'
import { points, textSize } from '#poker/core/pageSizes'
import { ResponsiveHeight } from '#poker/core/responsive'
import { styleOf } from '#poker/core/styleOf'
import { LOBBY_LIST_DESKTOP } from '#poker/customer_build_config/images/LOBBY_LIST_DESKTOP'
import { LOBBY_TABLE_LIST } from '#poker/customer_build_config/images/LOBBY_TABLE_LIST'
import { TOURNAMENT_DETAILS_ICONS } from '#poker/customer_build_config/images/TOURNAMENT_DETAILS_ICONS'
import { showRegistrationStartTime, validateTableName } from '#poker/services/table/rowTexts'
import { badgeOf } from '#poker/services/tournament/badge'
import type { ChildRow } from '#poker/services/tournament/linked'
import { responsiveSheet } from '#shared/responsiveSheet'
import { TournamentGamesStyle } from '../TournamentGamesStyle'

type ChildTableRowProps = { tableData: ChildRow; onClickListItem: (child: ChildRow) => void }

/** A satellite or a flight; a tap opens it, whatever its state. */
export function ChildTableRow({ tableData, onClickListItem }: ChildTableRowProps) {
  const { tournamentName, tournamentStartTime, tournamentPlayerCount, tournamentMaxPlayerCount } = tableData
  const { badge, status } = badgeOf(tableData.tourStatus)
  const cells = [
    [LOBBY_TABLE_STATUS_ICON('prize'), 'Ticket'],
    [TOURNAMENT_DETAILS_ICONS.blindsIcon, sum(tableData.buyIn, tableData.entryFee)],
    [LOBBY_TABLE_STATUS_ICON('playersTour'), `${tournamentPlayerCount} / ${tournamentMaxPlayerCount}`],
  ] as const
  return (
    <View style={styles.row}>
      <AnimatedButton accessibilityLabel={tournamentName} onButtonPressed={() => onClickListItem(tableData)}>
        <View style={styleOf(TournamentGamesStyle, 'table_name')}>
          <CustomImageRender defaultImage={LOBBY_LIST_DESKTOP.tourney_icon_ticket} style={styles.kind} />
          <Text numberOfLines={1} style={[styleOf(TournamentGamesStyle, 'table_name_txt'), styles.name]}>
            {validateTableName(tournamentName)}
          </Text>
        </View>
        <View style={styleOf(TournamentGamesStyle, 'table_config_container')}>
          <View style={[styleOf(TournamentGamesStyle, 'table_config'), styles.cells]}>
            {cells.map(([icon, value], n) => (
              <View key={n} style={[styleOf(TournamentGamesStyle, 'table_config_dynamic'), styles.cell]}>
                <CustomImageRender defaultImage={icon} style={styles.icon} />
                <Text
                  numberOfLines={1}
                  style={[styleOf(TournamentGamesStyle, 'table_config_dynamic_txt'), styles.text]}
                >
                  {value}
                </Text>
              </View>
            ))}
          </View>
        </View>
        <View style={styleOf(TournamentGamesStyle, 'table_status')}>
          <View style={styles.badge}>
            <Image source={LOBBY_TABLE_LIST[badge]} resizeMode="stretch" style={styles.badgeImage} />
            <Text style={[styleOf(TournamentGamesStyle, 'table_status_txt'), styles.small]}>{status}</Text>
          </View>
        </View>
        <View style={styleOf(TournamentGamesStyle, 'tournament_start_time')}>
          <Text numberOfLines={1} style={[styleOf(TournamentGamesStyle, 'table_config_dynamic_txt'), styles.small]}>
            {showRegistrationStartTime(tournamentStartTime)}
          </Text>
        </View>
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
    borderRadius: points(7),
    borderWidth: 1,
    borderColor: border_color,
    backgroundColor: row_bg,
  } satisfies ViewStyle,
  kind: { width: points(22), height: points(22), marginRight: points(6) } satisfies ViewStyle,
  name: { fontSize: textSize(18.91624125, 8.3) } satisfies TextStyle,
  cells: { gap: points(12) } satisfies ViewStyle,
  cell: { width: 'auto', gap: points(3) } satisfies ViewStyle,
  icon: { width: points(17), height: points(17) } satisfies ViewStyle,
  text: { fontSize: textSize(16.55171109, 7.980293994) } satisfies TextStyle,
  small: { fontSize: textSize(14.18718094, 7.4) } satisfies TextStyle,
  badge: { width: points(86), height: points(24), alignItems: 'center', justifyContent: 'center' } satisfies ViewStyle,
  badgeImage: { position: 'absolute', width: '100%', height: '100%' } as const,
}))
