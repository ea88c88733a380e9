import { useState } from 'react'
import { Text, type TextStyle, View } from 'react-native'
import { CUSTOM_FONT } from '#config/CUSTOM_FONT'
import { ColorPalettesProvider } from '#poker/core/ColorPalettesProvider'
import { environment } from '#poker/core/environment'
import { PokerEventNames } from '#poker/core/PokerEventNames'
import { toScreenPoints, ResponsiveFontSize } from '#poker/core/responsive'
import { StaticKey } from '#poker/core/StaticKey'
import { getLayoutStyle } from '#poker/core/getLayoutStyle'
import { useEvent } from '#shared/useEvent'
import type { BoardInfo } from '#poker/services/table/board/tableInfo'
import type { GameDataService } from '#poker/services/table/GameDataService'
import { BUTTONS_WIDTH, scaleSize } from '../layout/landscapeSizes'
import { createResponsiveSheet } from '#shared/createResponsiveSheet'

/** Returns the texts of the labels: table name, blinds and hand number. */
function getLabelTexts({ runItTwiceTable, boardName, smallBlind, bigBlind, playGroupId }: BoardInfo) {
  const tag = runItTwiceTable === 1 ? `(${StaticKey.LOCALE_DATA.LOBBY_TXT.cashPracticeTableList.rit_txt}) ` : ''
  return {
    name: `${tag}${boardName}`,
    // The blinds are unknown until the first snapshot arrives, so leave the line empty.
    blinds: bigBlind ? `Blinds: ${smallBlind}/${bigBlind}` : '',
    hand: playGroupId > 0 ? `${playGroupId}` : '',
  }
}

export function BoardDetails({ table }: { table: GameDataService }) {
  const [{ name, blinds, hand }, show] = useState(() => getLabelTexts(table.boardModel.boardInfo))
  useEvent(table, PokerEventNames.BOARD_DETAILS_UPDATE, (info) => show(getLabelTexts(info)))
  useEvent(table, PokerEventNames.BOARD_UPDATE, ({ boardInfo }) => show(getLabelTexts(boardInfo)))
  // Not needed on desktop, where the window title shows these details.
  if (StaticKey.IS_DESKTOP_BROWSER) return null
  const seatCount = table.boardModel.players.length
  const hasBetBesideLabels = seatCount >= 5 && seatCount <= 7
  const line = getLayoutStyle(BoardDetailsStyle, 'line')
  return (
    <View
      style={[
        getLayoutStyle(BoardDetailsStyle, 'container'),
        hasBetBesideLabels && getLayoutStyle(BoardDetailsStyle, 'lower'),
      ]}
    >
      <Text numberOfLines={hasBetBesideLabels && !StaticKey.IS_LANDSCAPE ? 1 : undefined} style={line}>
        {name}
      </Text>
      <Text style={line}>{blinds}</Text>
      <Text style={getLayoutStyle(BoardDetailsStyle, 'hand')}>{hand}</Text>
      {environment.isProvider && <Text style={line}>{table.boardId}</Text>}
    </View>
  )
}

const BoardDetailsStyle = createResponsiveSheet(() => {
  const text: TextStyle = {
    fontFamily: CUSTOM_FONT.regular,
    color: ColorPalettesProvider.game.text_colors.secondary_text,
    textAlign: 'center',
  }
  const lineHeight = toScreenPoints(14)
  const centred = { position: 'absolute', alignItems: 'center', pointerEvents: 'none' } as const
  return {
    p_container: { ...centred, width: '32%', minHeight: '10%', top: '66.290322581%' },
    // In landscape, the labels are beside the felt, between the table strip and the buttons.
    l_container: {
      ...centred,
      width: scaleSize(BUTTONS_WIDTH - 16),
      right: -scaleSize(BUTTONS_WIDTH - 8),
      top: scaleSize(100),
    },
    /**
     * Moves the labels below the bet at the lower left, and makes them wide enough to keep the table name on one line.
     * With a second line, they would cover the player's bet.
     */
    p_lower: { top: '70.6%', width: '50%' },
    l_lower: {},
    p_line: { ...text, lineHeight, fontSize: ResponsiveFontSize(6.929555285) },
    p_hand: { ...text, lineHeight, fontSize: ResponsiveFontSize(6.264530785) },
    l_line: { ...text, lineHeight: scaleSize(14), fontSize: scaleSize(11) },
    l_hand: { ...text, lineHeight: scaleSize(14), fontSize: scaleSize(11) },
  } satisfies Record<string, TextStyle>
})
