import { createResponsiveSheet } from '#shared/createResponsiveSheet'
import { ResponsiveHeight, ResponsiveWidth } from './responsive'

/** Header and text sizes of the launcher's small popups. */
export const COMMON_POPUP_SIZES = createResponsiveSheet(() => ({
  header_size: ResponsiveHeight(0.084375, 0.064375),
  header_closebtn_width: ResponsiveWidth(0.064814815, 0.064814815),
  header_closebtn_height: ResponsiveHeight(0.036458333, 0.036458333),
  header_text: { p_size: 11, l_size: 11, d_size: 13.5 },
  body_text: { p_size: 10, l_size: 10, d_size: 13 },
}))
