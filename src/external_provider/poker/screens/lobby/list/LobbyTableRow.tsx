import { memo, useRef } from 'react'
import { Text, View } from 'react-native'
import { AnimatedButton } from '#poker/core/AnimatedButton'
import { ColorPalettesProvider } from '#poker/core/ColorPalettesProvider'
import { CustomImageRender } from '#poker/core/CustomImageRender'
import type { LobbyRow } from '#poker/core/lobbyModel'
import { StaticKey } from '#poker/core/StaticKey'
import { styleOf } from '#poker/core/styleOf'
import { LOBBY_LIST_DESKTOP } from '#poker/customer_build_config/images/LOBBY_LIST_DESKTOP'
import { LOBBY_TABLE_LIST } from '#poker/customer_build_config/images/LOBBY_TABLE_LIST'
import { LobbyListStyle } from './LobbyListStyle'
import { TableList } from './TableList'
import { TableListTournament } from './TableListTournament'
import type { TableTexts } from './tableTexts'
import type { TournamentTexts } from './tournamentTexts'

const { lobby_list_row_hover } = ColorPalettesProvider.lobby
/** A tap is over by then. What presses later is the keyboard or a screen reader, and means the row as it reads now. */
const TAP_MS = 1000

export type LobbyTableRowProps = {
  /** Changed in place by the server's news, so what it says comes as values of their own. */
  tableData: LobbyRow
  top: number
  /** The group of tables that begins here. */
  header?: number
  /** Missing when nobody can join any more. */
  onClickListItem?: (row: LobbyRow) => void
} & (TableTexts | TournamentTexts)

/** One card of the list. It is drawn again only when something on it reads differently. */
export const LobbyTableRow = memo(({ tableData, top, header, onClickListItem, ...texts }: LobbyTableRowProps) => {
  const isPlaying = 'join' in texts && texts.join === 'playing'
  // Another list may come while the finger is down.
  const touched = useRef({ row: tableData, at: -Infinity })
  const touch = () => {
    touched.current = { row: tableData, at: performance.now() }
    return false
  }
  const open = () => {
    const { row, at } = touched.current
    onClickListItem?.(performance.now() - at < TAP_MS ? row : tableData)
  }
  return (
    <View style={[styleOf(LobbyListStyle, 'row'), { top }]}>
      {header && <GroupHeader group={header} />}
      <View
        style={[styleOf(LobbyListStyle, 'card'), !onClickListItem && LobbyListStyle.p_card_gone]}
        onStartShouldSetResponderCapture={touch}
      >
        <AnimatedButton
          accessibilityLabel={labelOf(texts)}
          disabled={!onClickListItem}
          hoverBg={StaticKey.IS_DESKTOP_BROWSER ? lobby_list_row_hover : undefined}
          onButtonPressed={open}
        >
          {/* Its two strips are for two lines. */}
          {!StaticKey.IS_DESKTOP_BROWSER && (
            <CustomImageRender defaultImage={LOBBY_TABLE_LIST.bgImage} resizeMode="stretch" />
          )}
          {'join' in texts ? <TableList {...texts} /> : <TableListTournament {...texts} />}
          <View style={[styleOf(LobbyListStyle, 'outline'), isPlaying && styleOf(LobbyListStyle, 'outline_active')]} />
        </AnimatedButton>
      </View>
    </View>
  )
})

const labelOf = (texts: TableTexts | TournamentTexts) =>
  'join' in texts
    ? `${texts.title}, ${`${texts.game} ${texts.blinds}`.trim()}, ${texts.players}`
    : `${texts.title}, ${texts.status}, ${texts.entries}`

function GroupHeader({ group }: { group: number }) {
  const found = StaticKey.GROUPING_NAME[group as keyof typeof StaticKey.GROUPING_NAME]
  if (!found) return <View style={styleOf(LobbyListStyle, 'header')} />
  return (
    <View style={styleOf(LobbyListStyle, 'header')}>
      <CustomImageRender
        defaultImage={LOBBY_LIST_DESKTOP[found.image]}
        style={styleOf(LobbyListStyle, 'header_icon')}
      />
      <Text numberOfLines={1} style={styleOf(LobbyListStyle, 'header_txt')}>
        {found.name}
      </Text>
    </View>
  )
}
