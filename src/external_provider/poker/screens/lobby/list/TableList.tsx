import { Text, View } from 'react-native'
import { styleOf } from '#poker/core/styleOf'
import { shownTexts } from '#poker/core/texts/shownTexts'
import { LOBBY_TABLE_LIST } from '#poker/customer_build_config/images/LOBBY_TABLE_LIST'
import { LobbyListStyle } from './LobbyListStyle'
import { RowPicture } from '#poker/core/RowPicture'
import type { Join, TableTexts } from './tableTexts'

const pictures = LOBBY_TABLE_LIST

const JOIN_ICONS: Record<Join, number> = {
  join: pictures.play_arrow,
  play: pictures.play_arrow,
  wait: pictures.joinWl,
  playing: pictures.playing,
}

function joinText(join: Join) {
  const { cashPracticeTableList, DesktopLobbyTexts } = shownTexts().LOBBY_TXT
  if (join === 'join') return cashPracticeTableList.join_txt
  return join === 'wait' ? 'Join WL' : DesktopLobbyTexts[join]
}

/** A cash, practice or private table, or a group of like ones. */
export function TableList({ title, game, seats, players, join, ...texts }: TableTexts) {
  const isGroup = seats !== ''
  return (
    <>
      <View style={[styleOf(LobbyListStyle, 'title_line'), isGroup && styleOf(LobbyListStyle, 'group_title_line')]}>
        <Text
          numberOfLines={1}
          style={[styleOf(LobbyListStyle, 'title'), isGroup && styleOf(LobbyListStyle, 'group_title')]}
        >
          {title}
        </Text>
        <Features {...texts} />
        {isGroup ? (
          <View style={styleOf(LobbyListStyle, 'seats')}>
            <RowPicture image={pictures.playersEntriesIcon} style={styleOf(LobbyListStyle, 'feature')} />
            <Text style={styleOf(LobbyListStyle, 'seats_txt')}>{seats}</Text>
          </View>
        ) : (
          <Text numberOfLines={1} style={styleOf(LobbyListStyle, 'game')}>
            {game}
          </Text>
        )}
      </View>
      <View style={[styleOf(LobbyListStyle, 'cells'), isGroup && styleOf(LobbyListStyle, 'group_cells')]}>
        <View style={styleOf(LobbyListStyle, 'blinds')}>
          <View style={styleOf(LobbyListStyle, 'blinds_plate')}>
            <RowPicture image={pictures.blindIcon} style={styleOf(LobbyListStyle, 'blinds_icon')} />
            <Text style={styleOf(LobbyListStyle, 'blinds_txt')}>{texts.blinds}</Text>
          </View>
          <Label text={texts.blindsLabel} />
        </View>
        <View style={styleOf(LobbyListStyle, 'buyin')}>
          <View style={styleOf(LobbyListStyle, 'cell')}>
            <RowPicture image={pictures.buyinIcon} style={styleOf(LobbyListStyle, 'cell_icon')} />
            <Text style={styleOf(LobbyListStyle, 'cell_txt')}>{texts.buyIn}</Text>
          </View>
          <Label text={texts.buyInLabel} />
        </View>
        <View style={styleOf(LobbyListStyle, 'cell')}>
          {!isGroup && <RowPicture image={pictures.playersEntriesIcon} style={styleOf(LobbyListStyle, 'cell_icon')} />}
          <Text style={styleOf(LobbyListStyle, 'players_txt')}>{players}</Text>
        </View>
      </View>
      <View style={styleOf(LobbyListStyle, join)}>
        <Text style={styleOf(LobbyListStyle, `${join}_txt`)}>{joinText(join)}</Text>
        <RowPicture image={JOIN_ICONS[join]} style={styleOf(LobbyListStyle, 'join_icon')} />
      </View>
    </>
  )
}

/** Only a group of tables says what its values are. */
const Label = ({ text }: { text: string }) =>
  text !== '' && <Text style={styleOf(LobbyListStyle, 'label')}>{text}</Text>

type FeaturesProps = Pick<TableTexts, 'isAnonymous' | 'isRunItTwice' | 'isStraddle' | 'isTurbo'>
function Features({ isAnonymous, isRunItTwice, isStraddle, isTurbo }: FeaturesProps) {
  const icons = [
    isAnonymous ? pictures.anonymousActive : pictures.anonymousInActive,
    isRunItTwice ? pictures.ritActive : pictures.ritInActive,
    isStraddle ? pictures.straddleActive : pictures.straddleInActive,
    isTurbo ? pictures.turboActive : pictures.turboInActive,
  ]
  return (
    <View style={styleOf(LobbyListStyle, 'features')}>
      {icons.map((icon, place) => (
        <RowPicture key={place} image={icon} style={styleOf(LobbyListStyle, 'feature')} />
      ))}
    </View>
  )
}
