import { useState } from 'react'
import { type TextStyle, View } from 'react-native'
import { CUSTOM_FONT } from '#config/CUSTOM_FONT'
import { ColorPalettesProvider } from '#poker/core/ColorPalettesProvider'
import { PokerEventNames } from '#poker/core/PokerEventNames'
import { ResponsiveFontSize } from '#poker/core/responsive'
import { getLayoutStyle } from '#poker/core/getLayoutStyle'
import { useEvent } from '#shared/useEvent'
import type { BoardModel } from '#poker/services/table/boardModel'
import type { GameDataService } from '#poker/services/table/GameDataService'
import { createResponsiveSheet } from '#shared/createResponsiveSheet'
import { scaleSize } from '../layout/landscapeSizes'
import { formatAmount } from '../chips/formatAmount'
import { CustomDecimalHandler } from '../chips/CustomDecimalHandler'
import { useMoneyFormat } from '../chips/useMoneyFormat'
import { RITComponent } from './RITComponent'

/** Copies the pot values, because the board model is mutated in place and React wouldn't detect the change. */
const copyPotValues = ({ potData, boardCardsInfo }: BoardModel) => ({
  chips: potData.chipValue,
  isRit: potData.isRit,
  hasTwoBoards: boardCardsInfo.runItTwice,
})

/** The label with the total pot, and a banner when the hand is run twice. */
export function PotChip({ table }: { table: GameDataService }) {
  const [{ chips, isRit, hasTwoBoards }, show] = useState(() => copyPotValues(table.boardModel))
  useEvent(table, PokerEventNames.MAIN_POT_UPDATE, () => show(copyPotValues(table.boardModel)))
  useEvent(table, PokerEventNames.BOARD_UPDATE, (board) => show(copyPotValues(board)))
  const money = useMoneyFormat(table)
  if (!(chips > 0)) return null
  return (
    <View style={getLayoutStyle(PotChipStyle, 'potChip')}>
      {isRit && <RITComponent />}
      <CustomDecimalHandler
        value={`POT: ${formatAmount(chips, money)}`}
        style={getLayoutStyle(PotChipStyle, 'text')}
        containerStyle={[PotChipStyle.p_pill, hasTwoBoards && getLayoutStyle(PotChipStyle, 'pill_twoBoards')]}
      />
    </View>
  )
}

const PotChipStyle = createResponsiveSheet(() => {
  const text: TextStyle = {
    fontFamily: CUSTOM_FONT.bold,
    color: ColorPalettesProvider.game.text_colors.primary_text,
    textAlign: 'center',
  }
  const centred = {
    position: 'absolute',
    alignItems: 'center',
    justifyContent: 'center',
    pointerEvents: 'none',
  } as const
  return {
    p_potChip: { ...centred, width: '30%', height: '3.115264798%', top: '29.465731247%' },
    l_potChip: { ...centred, width: scaleSize(240), height: scaleSize(20), top: scaleSize(120) },
    d_potChip: { ...centred, width: '30%', height: '3.352891869%', top: '30.176026823%' },
    p_text: { ...text, fontSize: Math.ceil(ResponsiveFontSize(8.3)) },
    l_text: { ...text, fontSize: scaleSize(13) },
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
    // Makes the label flatter and slightly lower, to fit between the name of the winning hand and the first board,
    // which has moved up to make room for the second.
    d_pill_twoBoards: { paddingVertical: 0, transform: [{ translateY: scaleSize(3) }] },
    // Hides the label in landscape, where the individual pots take its place.
    l_pill_twoBoards: { display: 'none' },
  } satisfies Record<string, TextStyle>
})
