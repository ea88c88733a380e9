import { useState } from 'react'
import { Text, type TextStyle, View } from 'react-native'
import { CUSTOM_FONT } from '#config/CUSTOM_FONT'
import { ColorPalettesProvider } from '#poker/core/ColorPalettesProvider'
import { environment } from '#poker/core/environment'
import { PokerEventNames } from '#poker/core/PokerEventNames'
import { points, ResponsiveFontSize } from '#poker/core/responsive'
import { StaticKey } from '#poker/core/StaticKey'
import { styleOf } from '#poker/core/styleOf'
import { useEvent } from '#shared/useEvent'
import type { BoardInfo } from '#poker/services/table/board/tableInfo'
import type { GameDataService } from '#poker/services/table/GameDataService'
import { BUTTONS, u } from '../layout/sideways'
import { responsiveSheet } from '#shared/responsiveSheet'

/** What the felt says of the table: its name, the blinds and the number of the hand. */
function detailsOf({ runItTwiceTable, boardName, smallBlind, bigBlind, playGroupId }: BoardInfo) {
  const tag = runItTwiceTable === 1 ? `(${StaticKey.LOCALE_DATA.LOBBY_TXT.cashPracticeTableList.rit_txt}) ` : ''
  return {
    name: `${tag}${boardName}`,
    // Nothing is known before the table's first picture.
    blinds: bigBlind ? `Blinds: ${smallBlind}/${bigBlind}` : '',
    hand: playGroupId > 0 ? `${playGroupId}` : '',
  }
}

export function BoardDetails({ table }: { table: GameDataService }) {
  const [{ name, blinds, hand }, show] = useState(() => detailsOf(table.boardModel.boardInfo))
  useEvent(table, PokerEventNames.BOARD_DETAILS_UPDATE, (info) => show(detailsOf(info)))
  useEvent(table, PokerEventNames.BOARD_UPDATE, ({ boardInfo }) => show(detailsOf(boardInfo)))
  // At a desk the window's title says it.
  if (StaticKey.IS_DESKTOP_BROWSER) return null
  const seats = table.boardModel.players.length
  const hasBetBeside = seats >= 5 && seats <= 7
  const line = styleOf(BoardDetailsStyle, 'line')
  return (
    <View style={[styleOf(BoardDetailsStyle, 'container'), hasBetBeside && styleOf(BoardDetailsStyle, 'lower')]}>
      <Text numberOfLines={hasBetBeside && !StaticKey.IS_LANDSCAPE ? 1 : undefined} style={line}>
        {name}
      </Text>
      <Text style={line}>{blinds}</Text>
      <Text style={styleOf(BoardDetailsStyle, 'hand')}>{hand}</Text>
      {environment.isProvider && <Text style={line}>{table.boardId}</Text>}
    </View>
  )
}

const BoardDetailsStyle = responsiveSheet(() => {
  const text: TextStyle = {
    fontFamily: CUSTOM_FONT.regular,
    color: ColorPalettesProvider.game.text_colors.secondary_text,
    textAlign: 'center',
  }
  const lineHeight = points(14)
  const place = { position: 'absolute', alignItems: 'center', pointerEvents: 'none' } as const
  return {
    p_container: { ...place, width: '32%', minHeight: '10%', top: '66.290322581%' },
    // Beside the felt, between the open tables and the buttons.
    l_container: { ...place, width: u(BUTTONS - 16), right: -u(BUTTONS - 8), top: u(100) },
    /** Clear of the lower left bet, and short enough for the own one below. */
    p_lower: { top: '70.6%', width: '50%' },
    l_lower: {},
    p_line: { ...text, lineHeight, fontSize: ResponsiveFontSize(6.929555285) },
    p_hand: { ...text, lineHeight, fontSize: ResponsiveFontSize(6.264530785) },
    l_line: { ...text, lineHeight: u(14), fontSize: u(11) },
    l_hand: { ...text, lineHeight: u(14), fontSize: u(11) },
  } satisfies Record<string, TextStyle>
})
