import { Text, View } from 'react-native'
import { getLayoutStyle } from '#poker/core/getLayoutStyle'
import { getCurrentTexts } from '#poker/core/texts/currentTexts'
import { LOBBY_TABLE_LIST } from '#poker/customer_build_config/images/LOBBY_TABLE_LIST'
import { LobbyListStyle } from './LobbyListStyle'
import { RowIcon } from '#poker/core/RowIcon'
import type { JoinAction, TableTexts } from './tableTexts'

const rowImages = LOBBY_TABLE_LIST

const JOIN_ICONS: Record<JoinAction, number> = {
  join: rowImages.play_arrow,
  play: rowImages.play_arrow,
  wait: rowImages.joinWl,
  playing: rowImages.playing,
}

function getJoinLabel(join: JoinAction) {
  const { cashPracticeTableList, DesktopLobbyTexts } = getCurrentTexts().LOBBY_TXT
  if (join === 'join') return cashPracticeTableList.join_txt
  return join === 'wait' ? 'Join WL' : DesktopLobbyTexts[join]
}

/** Content of the row for a cash, practice or private table, or for a group of similar tables. */
export function TableList({ title, game, seats, players, join, ...texts }: TableTexts) {
  const isGroup = seats !== ''
  return (
    <>
      <View
        style={[
          getLayoutStyle(LobbyListStyle, 'title_line'),
          isGroup && getLayoutStyle(LobbyListStyle, 'group_title_line'),
        ]}
      >
        <Text
          numberOfLines={1}
          style={[getLayoutStyle(LobbyListStyle, 'title'), isGroup && getLayoutStyle(LobbyListStyle, 'group_title')]}
        >
          {title}
        </Text>
        <Features {...texts} />
        {isGroup ? (
          <View style={getLayoutStyle(LobbyListStyle, 'seats')}>
            <RowIcon image={rowImages.playersEntriesIcon} style={getLayoutStyle(LobbyListStyle, 'feature')} />
            <Text style={getLayoutStyle(LobbyListStyle, 'seats_txt')}>{seats}</Text>
          </View>
        ) : (
          <Text numberOfLines={1} style={getLayoutStyle(LobbyListStyle, 'game')}>
            {game}
          </Text>
        )}
      </View>
      <View style={[getLayoutStyle(LobbyListStyle, 'cells'), isGroup && getLayoutStyle(LobbyListStyle, 'group_cells')]}>
        <View style={getLayoutStyle(LobbyListStyle, 'blinds')}>
          <View style={getLayoutStyle(LobbyListStyle, 'blinds_box')}>
            <RowIcon image={rowImages.blindIcon} style={getLayoutStyle(LobbyListStyle, 'blinds_icon')} />
            <Text style={getLayoutStyle(LobbyListStyle, 'blinds_txt')}>{texts.blinds}</Text>
          </View>
          <Label text={texts.blindsLabel} />
        </View>
        <View style={getLayoutStyle(LobbyListStyle, 'buyin')}>
          <View style={getLayoutStyle(LobbyListStyle, 'cell')}>
            <RowIcon image={rowImages.buyinIcon} style={getLayoutStyle(LobbyListStyle, 'cell_icon')} />
            <Text style={getLayoutStyle(LobbyListStyle, 'cell_txt')}>{texts.buyIn}</Text>
          </View>
          <Label text={texts.buyInLabel} />
        </View>
        <View style={getLayoutStyle(LobbyListStyle, 'cell')}>
          <RowIcon
            image={isGroup ? rowImages.playersIcon : rowImages.playersEntriesIcon}
            style={getLayoutStyle(LobbyListStyle, 'cell_icon')}
          />
          <Text style={getLayoutStyle(LobbyListStyle, 'players_txt')}>{players}</Text>
        </View>
      </View>
      <View style={getLayoutStyle(LobbyListStyle, join)}>
        <Text style={getLayoutStyle(LobbyListStyle, `${join}_txt`)}>{getJoinLabel(join)}</Text>
        <RowIcon image={JOIN_ICONS[join]} style={getLayoutStyle(LobbyListStyle, 'join_icon')} />
      </View>
    </>
  )
}

/** Caption below a value; only groups of tables have one. */
const Label = ({ text }: { text: string }) =>
  text !== '' && <Text style={getLayoutStyle(LobbyListStyle, 'label')}>{text}</Text>

type FeaturesProps = Pick<TableTexts, 'isAnonymous' | 'isRunItTwice' | 'isStraddle' | 'isTurbo'>
function Features({ isAnonymous, isRunItTwice, isStraddle, isTurbo }: FeaturesProps) {
  const icons = [
    isAnonymous ? rowImages.anonymousActive : rowImages.anonymousInActive,
    isRunItTwice ? rowImages.ritActive : rowImages.ritInActive,
    isStraddle ? rowImages.straddleActive : rowImages.straddleInActive,
    isTurbo ? rowImages.turboActive : rowImages.turboInActive,
  ]
  return (
    <View style={getLayoutStyle(LobbyListStyle, 'features')}>
      {icons.map((icon, index) => (
        <RowIcon key={index} image={icon} style={getLayoutStyle(LobbyListStyle, 'feature')} />
      ))}
    </View>
  )
}
