import { Text, View } from 'react-native'
import { styleOf } from '#poker/core/styleOf'
import { LOBBY_TABLE_LIST } from '#poker/customer_build_config/images/LOBBY_TABLE_LIST'
import { LobbyListStyle } from './LobbyListStyle'
import { RowPicture } from '#poker/core/RowPicture'
import type { Join, TableTexts } from './tableTexts'

const pictures = LOBBY_TABLE_LIST

const JOIN: Record<Join, { text: string; icon: typeof pictures.playing }> = {
  join: { text: 'Join', icon: pictures.play_arrow },
  play: { text: 'Play', icon: pictures.play_arrow },
  wait: { text: 'Join WL', icon: pictures.joinWl },
  playing: { text: 'Playing', icon: pictures.playing },
}

/** A cash, practice or private table, or a group of like ones. */
export function TableList({ title, game, seats, players, join, ...texts }: TableTexts) {
  const { text, icon } = JOIN[join]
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
        <Text style={styleOf(LobbyListStyle, `${join}_txt`)}>{text}</Text>
        <RowPicture image={icon} style={styleOf(LobbyListStyle, 'join_icon')} />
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
