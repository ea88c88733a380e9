import type { TextStyle, ViewStyle } from 'react-native'
import { CUSTOM_FONT } from '#config/CUSTOM_FONT'
import { ColorPalettesProvider } from '#poker/core/ColorPalettesProvider'
import { createResponsiveSheet } from '#shared/createResponsiveSheet'
import { toPagePoints } from '#poker/core/pageSizes'

const { popups } = ColorPalettesProvider
const { primary_text, secondary_text } = popups.text_colors
const row: ViewStyle = { flexDirection: 'row', alignItems: 'center' }

export const FilterPopupStyle = createResponsiveSheet(() => ({
  p_body: { flex: 1, flexDirection: 'row' } satisfies ViewStyle,
  p_groups: { width: '38%', flexGrow: 0, backgroundColor: popups.row_bg } satisfies ViewStyle,
  p_group: {
    ...row,
    height: toPagePoints(48),
    paddingLeft: toPagePoints(16),
    gap: toPagePoints(10),
  } satisfies ViewStyle,
  p_group_active: { backgroundColor: popups.secondary_bg } satisfies ViewStyle,
  d_group_active: { backgroundColor: popups.highlight } satisfies ViewStyle,
  p_icon: { width: toPagePoints(20), height: toPagePoints(20) } satisfies ViewStyle,
  p_group_txt: {
    fontFamily: CUSTOM_FONT.regular,
    color: secondary_text,
    fontSize: toPagePoints(14),
  } satisfies TextStyle,
  p_group_txt_active: { fontFamily: CUSTOM_FONT.bold, color: primary_text } satisfies TextStyle,
  p_items: { flex: 1, backgroundColor: popups.secondary_bg } satisfies ViewStyle,
  p_items_content: {},
  d_items_content: { flexDirection: 'row', flexWrap: 'wrap' } satisfies ViewStyle,
  p_item: {
    ...row,
    height: toPagePoints(44),
    paddingLeft: toPagePoints(18),
    gap: toPagePoints(12),
  } satisfies ViewStyle,
  d_item: {
    ...row,
    width: '50%',
    height: toPagePoints(44),
    paddingLeft: toPagePoints(18),
    gap: toPagePoints(12),
  } satisfies ViewStyle,
  p_item_txt: { fontFamily: CUSTOM_FONT.regular, color: primary_text, fontSize: toPagePoints(14) } satisfies TextStyle,
  p_footer: { ...row, height: toPagePoints(64), justifyContent: 'space-evenly' } satisfies ViewStyle,
}))
