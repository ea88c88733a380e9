import { type ImageSourcePropType, Text, View } from 'react-native'
import { StaticImage } from '#platform/staticImage'
import { RowIcon } from '#poker/core/RowIcon'
import { getLayoutStyle } from '#poker/core/getLayoutStyle'
import { LOBBY_TABLE_LIST } from '#poker/customer_build_config/images/LOBBY_TABLE_LIST'
import type { Badge } from '#poker/services/tournament/badge'
import { TournamentGamesStyle } from './TournamentGamesStyle'

type TournamentRowProps = {
  title: string
  kindIcon: ImageSourcePropType | undefined
  cells: readonly (readonly [icon: ImageSourcePropType | undefined, value: string])[]
  badge: Badge
  status: string
  startTime: string
}

/** The content of a tournament row, used in the lobby and in a tournament's list of satellites. */
export const TournamentRow = ({ title, kindIcon, cells, badge, status, startTime }: TournamentRowProps) => (
  <>
    <View style={getLayoutStyle(TournamentGamesStyle, 'table_name')}>
      <RowIcon image={kindIcon} style={TournamentGamesStyle.p_kind} />
      <Text numberOfLines={1} style={getLayoutStyle(TournamentGamesStyle, 'table_name_txt')}>
        {title}
      </Text>
    </View>
    <View style={getLayoutStyle(TournamentGamesStyle, 'table_config_container')}>
      {cells.map(([icon, value], n) => (
        <View key={n} style={getLayoutStyle(TournamentGamesStyle, 'table_config_dynamic')}>
          <RowIcon image={icon} style={TournamentGamesStyle.p_cell_icon} />
          <Text numberOfLines={1} style={TournamentGamesStyle.p_table_config_dynamic_txt}>
            {value}
          </Text>
        </View>
      ))}
    </View>
    <View style={getLayoutStyle(TournamentGamesStyle, 'table_status')}>
      <View style={getLayoutStyle(TournamentGamesStyle, 'badge')}>
        <StaticImage source={LOBBY_TABLE_LIST[badge]} resizeMode="stretch" />
        <Text style={TournamentGamesStyle.p_table_status_txt}>{status}</Text>
      </View>
    </View>
    {startTime !== '' && (
      <View style={getLayoutStyle(TournamentGamesStyle, 'tournament_start_time')}>
        <Text numberOfLines={1} style={TournamentGamesStyle.p_start_txt}>
          {startTime}
        </Text>
      </View>
    )}
  </>
)
