import type { ViewStyle } from 'react-native'
import { ColorPalettesProvider } from '#poker/core/ColorPalettesProvider'
import { ResponsiveHeight } from '#poker/core/responsive'
import { createResponsiveSheet } from '#shared/createResponsiveSheet'

const { popups } = ColorPalettesProvider

/** Styles of the rebuy and add-on popups. */
export const RebuyPopupStyles = createResponsiveSheet(
  () =>
    ({
      p_body: { flex: 1, alignItems: 'center', justifyContent: 'space-evenly', paddingBottom: 8 },
      p_values: {
        width: '85%',
        paddingHorizontal: 16,
        paddingVertical: 8,
        borderWidth: 1,
        borderRadius: 7,
        borderColor: popups.border_color,
        backgroundColor: popups.secondary_bg,
      },
      p_row: {
        minHeight: ResponsiveHeight(0.08, 0.04, 0.055),
        flexDirection: 'row',
        alignItems: 'center',
        justifyContent: 'space-between',
      },
      p_balance: { flexDirection: 'row', alignItems: 'center' },
      p_buttons: { flexDirection: 'row', gap: 12 },
      p_timer: { position: 'absolute', right: 12, top: ResponsiveHeight(0.1, 0.055, 0.08) },
    }) satisfies Record<string, ViewStyle>,
)
