import { useState } from 'react'
import { StyleSheet, Text, View } from 'react-native'
import { CUSTOM_FONT } from '#config/CUSTOM_FONT'
import { ColorPalettesProvider } from '#poker/core/ColorPalettesProvider'
import { CustomImageRender } from '#poker/core/CustomImageRender'
import { PokerEventNames } from '#poker/core/PokerEventNames'
import { ResponsiveHeight } from '#poker/core/responsive'
import { StaticKey } from '#poker/core/StaticKey'
import { getLayoutStyle } from '#poker/core/getLayoutStyle'
import { useEvent } from '#shared/useEvent'
import labelBackground from '#poker/customer_build_config/assets/images/game/portrait/status_bg.png'
import { HAND_NAMES } from '#poker/core/HAND_NAMES'
import type { GameDataService } from '#poker/services/table/GameDataService'
import { createResponsiveSheet } from '#shared/createResponsiveSheet'
import { findOwnSeat } from '#poker/services/table/players'
import { Pressable } from '#shared/views/Pressable'
import { getTableLayout } from '../../layout/layouts'
import { getSeatFontSize } from '../seatStyles'

/** A meter for the strength of the player's hand. A tap opens the hand rankings. */
export function HandStrength({ table }: { table: GameDataService }) {
  const [{ show, handStrength }, setHandStrength] = useState(table.boardModel.handStrength)
  useEvent(table, PokerEventNames.HAND_STRENGTH_UPDATE, setHandStrength)
  useEvent(table, PokerEventNames.BOARD_UPDATE, (board) => setHandStrength(board.handStrength))
  if (!show) return null
  const cardCount = findOwnSeat(table.boardModel)?.playerCardModel.cards.length ?? 0
  const lastLitSegment = HAND_NAMES.findIndex((name) => name === handStrength)
  return (
    <Pressable
      accessibilityRole="button"
      accessibilityHint="Shows the hand rankings"
      style={[styles.meter, getTableLayout().strengthMeterStyle?.(cardCount) ?? getLayoutStyle(MeterStyle, 'width')]}
      onPress={showRankings}
    >
      <View style={[styles.label, getLayoutStyle(MeterStyle, 'label')]}>
        <CustomImageRender defaultImage={labelBackground} />
        <Text numberOfLines={1} style={getLayoutStyle(MeterStyle, 'text')}>
          {handStrength}
        </Text>
      </View>
      <View style={[styles.bar, getLayoutStyle(MeterStyle, 'bar')]}>
        {ColorPalettesProvider.common.handstrength.map((backgroundColor, segment) => (
          <View
            key={backgroundColor}
            style={[MeterStyle.p_segment, segment <= lastLitSegment && { backgroundColor, opacity: 1 }]}
          />
        ))}
      </View>
    </Pressable>
  )
}

function showRankings() {
  const { SHOW_HAND_RANKINGS } = StaticKey.GAME_POPUP_TYPE
  StaticKey.GLOBAL_EMITTER.emit(PokerEventNames.SHOW_GAME_COMMON_POPUP, SHOW_HAND_RANKINGS, { status: true })
}

const styles = StyleSheet.create({
  meter: {
    position: 'absolute',
    bottom: '0%',
    height: '28%',
    zIndex: 10,
    justifyContent: 'space-between',
  },
  label: { width: '100%', alignItems: 'center', justifyContent: 'center' },
  bar: { width: '100%', flexDirection: 'row', justifyContent: 'space-between' },
})

const MeterStyle = createResponsiveSheet(() => {
  const text = { fontFamily: CUSTOM_FONT.bold, color: ColorPalettesProvider.common.text_colors.primary_text } as const
  return {
    p_width: { left: '44.83871%', width: '35.80645%' } as const,
    l_width: { left: '42%', width: '42%' } as const,
    p_label: { height: '44%' } as const,
    d_label: { height: '61.538461538%', minHeight: 13 } as const,
    p_bar: { height: '42%' } as const,
    d_bar: { height: '25%' } as const,
    p_text: { ...text, fontSize: getSeatFontSize({ p: 6.315269495, l: 11 }) },
    d_text: { ...text, fontSize: getSeatFontSize({ p: 6.315269495, l: 10 }) },
    p_segment: {
      width: '5.85586%',
      height: '100%',
      borderRadius: ResponsiveHeight(0.002, 0.002),
      opacity: 0.28,
      backgroundColor: ColorPalettesProvider.game.handstrength_bg,
    } as const,
  }
})
