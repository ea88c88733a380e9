import type { TextStyle, ViewStyle } from 'react-native'
import { CUSTOM_FONT } from '#config/CUSTOM_FONT'
import { ColorPalettesProvider } from '#poker/core/ColorPalettesProvider'
import { responsiveSheet } from '#shared/responsiveSheet'
import { pagePoints } from '#poker/core/pageSizes'

const { popups } = ColorPalettesProvider
const { primary_text, secondary_text } = popups.text_colors
const row: ViewStyle = { flexDirection: 'row', alignItems: 'center' }

export const FilterPopupStyle = responsiveSheet(() => ({
  p_body: { flex: 1, flexDirection: 'row' } satisfies ViewStyle,
  p_groups: { width: '38%', flexGrow: 0, backgroundColor: popups.row_bg } satisfies ViewStyle,
  p_group: { ...row, height: pagePoints(48), paddingLeft: pagePoints(16), gap: pagePoints(10) } satisfies ViewStyle,
  p_group_active: { backgroundColor: popups.secondary_bg } satisfies ViewStyle,
  d_group_active: { backgroundColor: popups.highlight } satisfies ViewStyle,
  p_icon: { width: pagePoints(20), height: pagePoints(20) } satisfies ViewStyle,
  p_group_txt: { fontFamily: CUSTOM_FONT.regular, color: secondary_text, fontSize: pagePoints(14) } satisfies TextStyle,
  p_group_txt_active: { fontFamily: CUSTOM_FONT.bold, color: primary_text } satisfies TextStyle,
  p_items: { flex: 1, backgroundColor: popups.secondary_bg } satisfies ViewStyle,
  p_items_content: {},
  d_items_content: { flexDirection: 'row', flexWrap: 'wrap' } satisfies ViewStyle,
  p_item: { ...row, height: pagePoints(44), paddingLeft: pagePoints(18), gap: pagePoints(12) } satisfies ViewStyle,
  d_item: {
    ...row,
    width: '50%',
    height: pagePoints(44),
    paddingLeft: pagePoints(18),
    gap: pagePoints(12),
  } satisfies ViewStyle,
  p_item_txt: { fontFamily: CUSTOM_FONT.regular, color: primary_text, fontSize: pagePoints(14) } satisfies TextStyle,
  p_footer: { ...row, height: pagePoints(64), justifyContent: 'space-evenly' } satisfies ViewStyle,
}))
