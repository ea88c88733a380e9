import type { TextStyle, ViewStyle } from 'react-native'
import { CUSTOM_FONT } from '#config/CUSTOM_FONT'
import { ColorPalettesProvider } from '#poker/core/ColorPalettesProvider'
import { ResponsiveFontSize, ResponsiveHeight, ResponsiveWidth } from '#poker/core/responsive'
import { createResponsiveSheet } from '#shared/createResponsiveSheet'
import { getDesktopFrame } from '../../layout/desktopLayout'
import { BUTTONS_WIDTH, getLandscapeFrame, scaleSize } from '../../layout/landscapeSizes'

const { primary_text } = ColorPalettesProvider.game.text_colors

const centred: ViewStyle = { alignItems: 'center', justifyContent: 'center' }

export const GameFooterStyle = createResponsiveSheet(() => {
  const text: TextStyle = { fontFamily: CUSTOM_FONT.bold, color: primary_text, textAlign: 'center' }
  const labelSize = ResponsiveFontSize(9.310342993)
  const rowHeight = ResponsiveHeight(0, 0.061576355)
  const column: ViewStyle = {
    position: 'absolute',
    right: scaleSize(8),
    width: scaleSize(BUTTONS_WIDTH - 16),
    gap: scaleSize(6),
  }
  const desktopRow: ViewStyle = {
    position: 'absolute',
    right: ResponsiveWidth(0.01770833333, 0),
    bottom: ResponsiveHeight(0.02426533524, 0),
    width: ResponsiveWidth(0.42666666667, 0),
    height: ResponsiveHeight(0.071326676, 0),
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'flex-end',
    gap: ResponsiveWidth(0.00833, 0),
  }
  return {
    // On desktop, the buttons are at the bottom right, with the raise bar above them.
    d_container: getDesktopFrame(),
    d_row: desktopRow,
    /** While there are action buttons or pre-actions, the seat buttons are at the bottom left, beside the icons. */
    d_rowAbove: {
      ...desktopRow,
      right: undefined,
      left: ResponsiveWidth(0.075, 0),
      width: ResponsiveWidth(0.33, 0),
      justifyContent: 'flex-start',
      gap: 8,
    } satisfies ViewStyle,
    d_turnLight: {
      position: 'absolute',
      right: ResponsiveWidth(0.01, 0),
      bottom: 0,
      width: ResponsiveWidth(0.442, 0),
      height: ResponsiveHeight(0.1035, 0),
      pointerEvents: 'none',
    } satisfies ViewStyle,
    d_action: { width: '32.02961918%', height: '100%' } satisfies ViewStyle,
    d_advance: { width: '31.5%', height: '100%' } satisfies ViewStyle,
    /** Keeps the aspect ratio of the button's image. */
    d_side: { width: ResponsiveWidth(0.161, 0), height: ResponsiveWidth(0.161 / 3.1, 0) } satisfies ViewStyle,
    d_actionText: { ...text, fontSize: ResponsiveFontSize(16), lineHeight: ResponsiveFontSize(19) },
    d_actionBtnText: { ...text, fontSize: ResponsiveFontSize(16) },
    d_sideText: { ...text, fontSize: ResponsiveFontSize(14) } satisfies TextStyle,
    d_joinWaitingText: { ...text, fontFamily: CUSTOM_FONT.regular, fontSize: ResponsiveFontSize(13) },
    p_container: { position: 'absolute', width: '100%', height: '100%' } satisfies ViewStyle,
    l_container: getLandscapeFrame(),
    p_row: {
      position: 'absolute',
      bottom: ResponsiveHeight(0, 0.007389163),
      width: '100%',
      height: rowHeight,
      flexDirection: 'row',
      alignItems: 'center',
      justifyContent: 'space-evenly',
    } satisfies ViewStyle,
    /** While there are action buttons or pre-actions, the seat buttons are above them, between the icons. */
    p_rowAbove: {
      position: 'absolute',
      bottom: ResponsiveHeight(0, 0.093),
      left: ResponsiveWidth(0, 0.26),
      flexDirection: 'row',
      gap: 8,
    } satisfies ViewStyle,
    // In landscape, the buttons are to the right of the table.
    l_row: { ...column, bottom: scaleSize(6) } satisfies ViewStyle,
    l_rowAbove: { ...column, bottom: scaleSize(160) } satisfies ViewStyle,
    l_turnLight: {
      position: 'absolute',
      right: scaleSize(4),
      bottom: 0,
      width: scaleSize(BUTTONS_WIDTH - 8),
      height: scaleSize(158),
      pointerEvents: 'none',
    } satisfies ViewStyle,
    l_turnLine: { position: 'absolute', top: 0, width: '100%', height: 2 } satisfies ViewStyle,
    l_action: { width: scaleSize(BUTTONS_WIDTH - 16), height: scaleSize(44) } satisfies ViewStyle,
    l_advance: { width: scaleSize(BUTTONS_WIDTH - 16), height: scaleSize(44) } satisfies ViewStyle,
    l_side: { width: scaleSize(BUTTONS_WIDTH - 16), height: scaleSize(40) } satisfies ViewStyle,
    p_turnLight: {
      position: 'absolute',
      bottom: 0,
      width: '100%',
      height: rowHeight + ResponsiveHeight(0, 0.085),
      pointerEvents: 'none',
    } satisfies ViewStyle,
    p_turnLine: {
      position: 'absolute',
      bottom: rowHeight + ResponsiveHeight(0, 0.007389163) + 9,
      width: '100%',
      height: 2,
    } satisfies ViewStyle,
    p_action: { width: ResponsiveWidth(0, 0.3), height: rowHeight } satisfies ViewStyle,
    p_actionFace: { ...centred, width: '100%', height: '100%' } satisfies ViewStyle,
    p_actionGround: {
      borderRadius: 7,
      boxShadow: '0px 3px 8px #00000080, inset 0px 1px 0px #FFFFFF40',
    } satisfies ViewStyle,
    p_actionText: { ...text, fontSize: labelSize, lineHeight: labelSize * 1.32 },
    l_actionText: { ...text, fontSize: scaleSize(14), lineHeight: scaleSize(18) },
    p_actionText_long: { fontSize: ResponsiveFontSize(7.980293994) } satisfies TextStyle,
    l_actionText_long: { fontSize: scaleSize(12) } satisfies TextStyle,
    p_advance: {
      width: ResponsiveWidth(0, 0.298666667),
      height: ResponsiveHeight(0, 0.049261084),
    } satisfies ViewStyle,
    p_advanceText: {
      ...centred,
      width: '100%',
      height: '100%',
      paddingLeft: '24%',
    } satisfies ViewStyle,
    p_side: {
      width: ResponsiveWidth(0, 0.330666667),
      height: ResponsiveHeight(0, 0.049261084),
    } satisfies ViewStyle,
    p_sideText: { ...text, fontSize: ResponsiveFontSize(8) } satisfies TextStyle,
    l_sideText: { ...text, fontSize: scaleSize(13) } satisfies TextStyle,
    p_tickBox: {
      ...centred,
      width: ResponsiveHeight(0.04, 0.018),
      height: ResponsiveHeight(0.04, 0.018),
      borderWidth: 1.5,
      borderRadius: 4,
    } satisfies ViewStyle,
    p_joinWaitingText: { ...text, fontFamily: CUSTOM_FONT.regular, fontSize: ResponsiveFontSize(8.645) },
    // Makes the text about the waiting list wrap earlier, so that the number isn't alone on the second line.
    l_joinWaitingText: {
      ...text,
      fontFamily: CUSTOM_FONT.regular,
      fontSize: scaleSize(11),
      alignSelf: 'center',
      maxWidth: scaleSize(112),
    } satisfies TextStyle,
    p_actionBtnText: { ...text, fontSize: labelSize },
    l_actionBtnText: { ...text, fontSize: scaleSize(13) },
  }
})
