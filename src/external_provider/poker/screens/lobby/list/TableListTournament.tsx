import { Image, Text, View } from 'react-native'
import { LOBBY_TABLE_STATUS_ICON } from '#poker/core/LOBBY_TABLE_STATUS_ICON'
import { StaticKey } from '#poker/core/StaticKey'
import { styleOf } from '#poker/core/styleOf'
import { LOBBY_LIST_DESKTOP } from '#poker/customer_build_config/images/LOBBY_LIST_DESKTOP'
import { LOBBY_TABLE_LIST } from '#poker/customer_build_config/images/LOBBY_TABLE_LIST'
import { TournamentGamesStyle } from '#poker/tournament_details/TournamentGamesStyle'
import { RowPicture } from './RowPicture'
import type { TournamentTexts } from './tournamentTexts'
import { TournamentRowStyle } from './TournamentRowStyle'

const { prizeIconTour, winnerIconTour, playersIconTour } = StaticKey.LOBBY_ICONS

/** Two lines on the phone, however it is held: in one line the start time would lie over the cells. */
const placeOf = (name: PlaceName) =>
  StaticKey.IS_DESKTOP_BROWSER ? styleOf(TournamentGamesStyle, name) : TournamentGamesStyle[`p_${name}`]
type PlaceName = keyof typeof TournamentGamesStyle extends infer Key
  ? Key extends `p_${infer Name}`
    ? Name
    : never
  : never

export function TableListTournament({ title, kindIcon, badge, status, start, ...texts }: TournamentTexts) {
  const valueText = [placeOf('table_config_dynamic_txt'), styleOf(TournamentRowStyle, 'cell_txt')]
  const cells = [
    [texts.priceIcon, texts.price],
    [prizeIconTour, texts.prize],
    [winnerIconTour, texts.winners],
    [playersIconTour, texts.entries],
  ] as const
  return (
    <>
      <View style={placeOf('table_name')}>
        <RowPicture
          image={LOBBY_LIST_DESKTOP[kindIcon as keyof typeof LOBBY_LIST_DESKTOP]}
          style={styleOf(TournamentRowStyle, 'kind')}
        />
        <Text numberOfLines={1} style={[placeOf('table_name_txt'), styleOf(TournamentRowStyle, 'name')]}>
          {title}
        </Text>
      </View>
      <View style={placeOf('table_config_container')}>
        <View style={[placeOf('table_config'), styleOf(TournamentRowStyle, 'cells')]}>
          {texts.priceIcon &&
            cells.map(([icon, value], n) => (
              <View key={n} style={[placeOf('table_config_dynamic'), styleOf(TournamentRowStyle, 'cell')]}>
                <RowPicture
                  image={LOBBY_TABLE_STATUS_ICON(icon ?? '')}
                  style={styleOf(TournamentRowStyle, 'cell_icon')}
                />
                <Text numberOfLines={1} style={valueText}>
                  {value}
                </Text>
              </View>
            ))}
        </View>
      </View>
      <View style={placeOf('table_status')}>
        <View style={styleOf(TournamentRowStyle, 'badge')}>
          <Image
            source={LOBBY_TABLE_LIST[badge]}
            resizeMode="stretch"
            style={styleOf(TournamentRowStyle, 'badge_image')}
          />
          <Text style={[placeOf('table_status_txt'), styleOf(TournamentRowStyle, 'status_txt')]}>{status}</Text>
        </View>
      </View>
      {start !== '' && (
        <View style={placeOf('tournament_start_time')}>
          <Text
            numberOfLines={1}
            style={[placeOf('table_config_dynamic_txt'), styleOf(TournamentRowStyle, 'start_txt')]}
          >
            {start}
          </Text>
        </View>
      )}
    </>
  )
}
