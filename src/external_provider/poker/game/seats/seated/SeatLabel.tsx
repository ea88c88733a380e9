import { StyleSheet, Text, type TextStyle, View } from 'react-native'
import { CUSTOM_FONT } from '#config/CUSTOM_FONT'
import { ColorPalettesProvider } from '#poker/core/ColorPalettesProvider'
import { responsiveSheet } from '#shared/responsiveSheet'
import { boardSize } from '../../layout/boardGeometry'
import { seatFontSize, seatStyle } from '../seatStyles'

export type LabelColour = 'fold' | 'call' | 'check' | 'raise' | 'all_in' | 'sb_blind' | 'bb_blind'
type SeatLabelProps = { isOwn: boolean; text: string; colour: LabelColour; isBlind?: boolean }

const { playerSeat } = ColorPalettesProvider.common

/** The small coloured sign at a player: his blind or his last action. */
export const SeatLabel = ({ isOwn, text, colour, isBlind = false }: SeatLabelProps) => (
  <View
    style={[
      seatStyle(isOwn, 'blindInfo'),
      LabelStyle.box,
      { backgroundColor: playerSeat[`${colour}_btn`], borderColor: playerSeat[`${colour}_btn_border`] },
    ]}
  >
    {/* White is not to be read on the bright colours themselves. */}
    <View style={styles.dim} />
    <Text numberOfLines={1} style={isBlind ? LabelStyle.blind : LabelStyle.action}>
      {text}
    </Text>
  </View>
)

const styles = StyleSheet.create({
  dim: { position: 'absolute', width: '100%', height: '100%', backgroundColor: '#00000066' },
})

const LabelStyle = responsiveSheet(() => {
  const text: TextStyle = {
    fontFamily: CUSTOM_FONT.regular,
    fontSize: seatFontSize({ p: 5.3, l: 10 }),
    color: ColorPalettesProvider.common.text_colors.primary_text,
  }
  return {
    box: {
      zIndex: 12,
      overflow: 'hidden',
      pointerEvents: 'none',
      borderRadius: boardSize().height * 0.005,
      borderWidth: 1,
    } as const,
    action: text,
    blind: { ...text, fontSize: seatFontSize({ p: 6, l: 10 }) },
  }
})
