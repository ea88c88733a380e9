import { memo, useRef } from 'react'
import { Text, View } from 'react-native'
import { AnimatedButton } from '#poker/core/AnimatedButton'
import { ColorPalettesProvider } from '#poker/core/ColorPalettesProvider'
import { CustomImageRender } from '#poker/core/CustomImageRender'
import type { LobbyRow } from '#poker/core/lobbyModel'
import { StaticKey } from '#poker/core/StaticKey'
import { getLayoutStyle } from '#poker/core/getLayoutStyle'
import { LOBBY_LIST_DESKTOP } from '#poker/customer_build_config/images/LOBBY_LIST_DESKTOP'
import { LOBBY_TABLE_LIST } from '#poker/customer_build_config/images/LOBBY_TABLE_LIST'
import { LobbyListStyle } from './LobbyListStyle'
import { TableList } from './TableList'
import { TableListTournament } from './TableListTournament'
import type { TableTexts } from './tableTexts'
import type { TournamentTexts } from './tournamentTexts'

const { lobby_list_row_hover } = ColorPalettesProvider.lobby
/**
 * A press within this time after a touch opens the row that was touched. A later press comes from a keyboard or a
 * screen reader, so it opens the row that is shown now.
 */
const MAX_TAP_MS = 1000

export type LobbyTableRowProps = {
  /**
   * Server messages change this object in place, which `memo` doesn't notice, so the displayed texts are separate
   * props.
   */
  tableData: LobbyRow
  top: number
  /** Id of the group that starts at this row, if any. The group's name is shown above the row. */
  header?: number
  /** Undefined if the table has left the list and can't be opened. */
  onClickListItem?: (row: LobbyRow) => void
} & (TableTexts | TournamentTexts)

/** One card of the list. It is memoized, so that a change to one table doesn't render the other cards again. */
export const LobbyTableRow = memo(({ tableData, top, header, onClickListItem, ...texts }: LobbyTableRowProps) => {
  const isPlaying = 'join' in texts && texts.join === 'playing'
  // Remember the touched row, because another table may take its place while the finger is down.
  const lastTouch = useRef({ row: tableData, time: -Infinity })
  const rememberTouch = () => {
    lastTouch.current = { row: tableData, time: performance.now() }
    return false
  }
  const openRow = () => {
    const { row, time } = lastTouch.current
    onClickListItem?.(performance.now() - time < MAX_TAP_MS ? row : tableData)
  }
  return (
    <View style={[getLayoutStyle(LobbyListStyle, 'row'), { top }]}>
      {header && <GroupHeader group={header} />}
      <View
        style={[getLayoutStyle(LobbyListStyle, 'card'), !onClickListItem && LobbyListStyle.p_card_removed]}
        onStartShouldSetResponderCapture={rememberTouch}
      >
        <AnimatedButton
          accessibilityLabel={getAccessibilityLabel(texts)}
          disabled={!onClickListItem}
          hoverBg={StaticKey.IS_DESKTOP_BROWSER ? lobby_list_row_hover : undefined}
          onButtonPressed={openRow}
        >
          {/* Omit the background on desktop, because the image is made for cards with two rows. */}
          {!StaticKey.IS_DESKTOP_BROWSER && (
            <CustomImageRender defaultImage={LOBBY_TABLE_LIST.bgImage} resizeMode="stretch" />
          )}
          {'join' in texts ? <TableList {...texts} /> : <TableListTournament {...texts} />}
          <View
            style={[
              getLayoutStyle(LobbyListStyle, 'outline'),
              isPlaying && getLayoutStyle(LobbyListStyle, 'outline_active'),
            ]}
          />
        </AnimatedButton>
      </View>
    </View>
  )
})

const getAccessibilityLabel = (texts: TableTexts | TournamentTexts) =>
  'join' in texts
    ? `${texts.title}, ${`${texts.game} ${texts.blinds}`.trim()}, ${texts.players}`
    : `${texts.title}, ${texts.status}, ${texts.entries}`

function GroupHeader({ group }: { group: number }) {
  const groupInfo = StaticKey.GROUPING_NAME[group as keyof typeof StaticKey.GROUPING_NAME]
  if (!groupInfo) return <View style={getLayoutStyle(LobbyListStyle, 'header')} />
  return (
    <View style={getLayoutStyle(LobbyListStyle, 'header')}>
      <CustomImageRender
        defaultImage={LOBBY_LIST_DESKTOP[groupInfo.image]}
        style={getLayoutStyle(LobbyListStyle, 'header_icon')}
      />
      <Text numberOfLines={1} style={getLayoutStyle(LobbyListStyle, 'header_txt')}>
        {groupInfo.name}
      </Text>
    </View>
  )
}
