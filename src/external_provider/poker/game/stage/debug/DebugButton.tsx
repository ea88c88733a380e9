import { Text } from 'react-native'
import { CUSTOM_FONT } from '#config/CUSTOM_FONT'
import { ColorPalettesProvider } from '#poker/core/ColorPalettesProvider'
import { ResponsiveFontSize, ResponsiveHeight, ResponsiveWidth } from '#poker/core/responsive'
import { Pressable } from '#shared/views/Pressable'

const { board, text_colors } = ColorPalettesProvider.game

type DebugButtonProps = { label: string; color?: string; onPress: () => void }

export const DebugButton = ({ label, color = board.multi_table_dev_debug, onPress }: DebugButtonProps) => (
  <Pressable
    onPress={onPress}
    style={{
      width: ResponsiveWidth(0.16, 0.16),
      height: ResponsiveHeight(0.044, 0.044),
      borderRadius: ResponsiveWidth(0.01, 0.01),
      backgroundColor: board.layout_bg,
      borderColor: color,
      borderWidth: 1,
      alignItems: 'center',
      justifyContent: 'center',
    }}
  >
    <Text style={{ fontFamily: CUSTOM_FONT.regular, fontSize: ResponsiveFontSize(8), color: text_colors.primary_text }}>
      {label}
    </Text>
  </Pressable>
)
