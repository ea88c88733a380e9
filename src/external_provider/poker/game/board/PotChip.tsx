import { useState } from 'react'
import { type TextStyle, View } from 'react-native'
import { CUSTOM_FONT } from '#config/CUSTOM_FONT'
import { ColorPalettesProvider } from '#poker/core/ColorPalettesProvider'
import { PokerEventNames } from '#poker/core/PokerEventNames'
import { ResponsiveFontSize } from '#poker/core/responsive'
import { styleOf } from '#poker/core/styleOf'
import { useEvent } from '#shared/useEvent'
import type { BoardModel } from '#poker/services/table/boardModel'
import type { GameDataService } from '#poker/services/table/GameDataService'
import { responsiveSheet } from '#shared/responsiveSheet'
import { u } from '../layout/sideways'
import { amountText } from '../chips/amountText'
import { CustomDecimalHandler } from '../chips/CustomDecimalHandler'
import { useMoney } from '../chips/useMoney'
import { RITComponent } from './RITComponent'

/** The record itself is changed in place. */
const potOf = ({ potData, boardCardsInfo }: BoardModel) => ({
  chips: potData.chipValue,
  isRit: potData.isRit,
  hasTwoBoards: boardCardsInfo.runItTwice,
})

/** Everything in the middle, and the news that the hand is run twice. */
export function PotChip({ table }: { table: GameDataService }) {
  const [{ chips, isRit, hasTwoBoards }, show] = useState(() => potOf(table.boardModel))
  useEvent(table, PokerEventNames.MAIN_POT_UPDATE, () => show(potOf(table.boardModel)))
  useEvent(table, PokerEventNames.BOARD_UPDATE, (board) => show(potOf(board)))
  const money = useMoney(table)
  if (!(chips > 0)) return null
  return (
    <View style={styleOf(PotChipStyle, 'potChip')}>
      {isRit && <RITComponent />}
      <CustomDecimalHandler
        value={`POT: ${amountText(chips, money)}`}
        style={styleOf(PotChipStyle, 'text')}
        containerStyle={[PotChipStyle.p_pill, hasTwoBoards && styleOf(PotChipStyle, 'pill_twoBoards')]}
      />
    </View>
  )
}

const PotChipStyle = responsiveSheet(() => {
  const text: TextStyle = {
    fontFamily: CUSTOM_FONT.bold,
    color: ColorPalettesProvider.game.text_colors.primary_text,
    textAlign: 'center',
  }
  const place = {
    position: 'absolute',
    alignItems: 'center',
    justifyContent: 'center',
    pointerEvents: 'none',
  } as const
  return {
    p_potChip: { ...place, width: '30%', height: '3.115264798%', top: '29.465731247%' },
    l_potChip: { ...place, width: u(240), height: u(20), top: u(120) },
    d_potChip: { ...place, width: '30%', height: '3.352891869%', top: '30.176026823%' },
    p_text: { ...text, fontSize: Math.ceil(ResponsiveFontSize(8.3)) },
    l_text: { ...text, fontSize: u(13) },
    d_text: { ...text, fontSize: Math.ceil(ResponsiveFontSize(16.05)) },
    p_pill: {
      width: 'auto',
      height: 'auto',
      paddingHorizontal: 11,
      paddingVertical: 3,
      borderRadius: 12,
      backgroundColor: ColorPalettesProvider.common.shadow_colors.shadow_80,
    },
    p_pill_twoBoards: {},
    // Between the cards, which move up a little, and the hand's name of a winner above them.
    d_pill_twoBoards: { paddingVertical: 0, transform: [{ translateY: u(3) }] },
    // The pots themselves stand there.
    l_pill_twoBoards: { display: 'none' },
  } satisfies Record<string, TextStyle>
})
