import { StyleSheet, Text, type TextStyle, View } from 'react-native'
import { CUSTOM_FONT } from '#config/CUSTOM_FONT'
import { ColorPalettesProvider } from '#poker/core/ColorPalettesProvider'
import { createResponsiveSheet } from '#shared/createResponsiveSheet'
import { getBoardSize } from '../../layout/boardGeometry'
import { getSeatFontSize, getSeatPartStyle } from '../seatStyles'

export type LabelColour = 'fold' | 'call' | 'check' | 'raise' | 'all_in' | 'sb_blind' | 'bb_blind'
type SeatLabelProps = { isOwn: boolean; text: string; colour: LabelColour; isBlind?: boolean }

const { playerSeat } = ColorPalettesProvider.common

/** A small coloured label at a seat, for the blind or the last action. */
export const SeatLabel = ({ isOwn, text, colour, isBlind = false }: SeatLabelProps) => (
  <View
    style={[
      getSeatPartStyle(isOwn, 'blindInfo'),
      LabelStyle.box,
      { backgroundColor: playerSeat[`${colour}_btn`], borderColor: playerSeat[`${colour}_btn_border`] },
    ]}
  >
    {/* Darkens the bright background colour, so that the white text is readable. */}
    <View style={styles.dim} />
    <Text numberOfLines={1} style={isBlind ? LabelStyle.blind : LabelStyle.action}>
      {text}
    </Text>
  </View>
)

const styles = StyleSheet.create({
  dim: { position: 'absolute', width: '100%', height: '100%', backgroundColor: '#00000066' },
})

const LabelStyle = createResponsiveSheet(() => {
  const text: TextStyle = {
    fontFamily: CUSTOM_FONT.regular,
    fontSize: getSeatFontSize({ p: 5.3, l: 10 }),
    color: ColorPalettesProvider.common.text_colors.primary_text,
  }
  return {
    box: {
      zIndex: 12,
      overflow: 'hidden',
      pointerEvents: 'none',
      borderRadius: getBoardSize().height * 0.005,
      borderWidth: 1,
    } as const,
    action: text,
    blind: { ...text, fontSize: getSeatFontSize({ p: 6, l: 10 }) },
  }
})
