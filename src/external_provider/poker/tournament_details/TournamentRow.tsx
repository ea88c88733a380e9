import { type ImageSourcePropType, Text, View } from 'react-native'
import { StillPicture } from '#platform/stillPicture'
import { RowPicture } from '#poker/core/RowPicture'
import { styleOf } from '#poker/core/styleOf'
import { LOBBY_TABLE_LIST } from '#poker/customer_build_config/images/LOBBY_TABLE_LIST'
import type { Badge } from '#poker/services/tournament/badge'
import { TournamentGamesStyle } from './TournamentGamesStyle'

type TournamentRowProps = {
  title: string
  kind: ImageSourcePropType | undefined
  cells: readonly (readonly [icon: ImageSourcePropType | undefined, value: string])[]
  badge: Badge
  status: string
  start: string
}

/** What a row says about a tournament, in the lobby and among the satellites of another one. */
export const TournamentRow = ({ title, kind, cells, badge, status, start }: TournamentRowProps) => (
  <>
    <View style={styleOf(TournamentGamesStyle, 'table_name')}>
      <RowPicture image={kind} style={TournamentGamesStyle.p_kind} />
      <Text numberOfLines={1} style={styleOf(TournamentGamesStyle, 'table_name_txt')}>
        {title}
      </Text>
    </View>
    <View style={styleOf(TournamentGamesStyle, 'table_config_container')}>
      {cells.map(([icon, value], n) => (
        <View key={n} style={styleOf(TournamentGamesStyle, 'table_config_dynamic')}>
          <RowPicture image={icon} style={TournamentGamesStyle.p_cell_icon} />
          <Text numberOfLines={1} style={TournamentGamesStyle.p_table_config_dynamic_txt}>
            {value}
          </Text>
        </View>
      ))}
    </View>
    <View style={styleOf(TournamentGamesStyle, 'table_status')}>
      <View style={styleOf(TournamentGamesStyle, 'badge')}>
        <StillPicture source={LOBBY_TABLE_LIST[badge]} resizeMode="stretch" />
        <Text style={TournamentGamesStyle.p_table_status_txt}>{status}</Text>
      </View>
    </View>
    {start !== '' && (
      <View style={styleOf(TournamentGamesStyle, 'tournament_start_time')}>
        <Text numberOfLines={1} style={TournamentGamesStyle.p_start_txt}>
          {start}
        </Text>
      </View>
    )}
  </>
)
