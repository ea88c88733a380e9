import { StyleSheet, Text, View } from 'react-native'
import { ColorPalettes } from '#config/ColorPalettes'
import { CUSTOM_FONT } from '#config/CUSTOM_FONT'
import { createResponsiveSheet } from '#shared/createResponsiveSheet'
import { COMMON_POPUP_SIZES } from '../core/COMMON_POPUP_SIZES'
import {
  getFontSize,
  ResponsiveFontSize,
  ResponsiveHeight,
  ResponsiveWidth,
  getPopupButtonHeight,
} from '../core/responsive'
import { StaticKey } from '../core/StaticKey'
import { getLayoutStyle } from '../core/getLayoutStyle'
import { surfaceColours } from '../core/surfaceColours'
import { CustomAnimatedButton } from '../widgets/CustomAnimatedButton'

/** `action` is "exit" if the player leaves the app, and empty if they stay. */
export type ExitPopupProps = { datahandler: (closed: boolean, action: string) => void }

const { holdOnTxt, exitTableMsg, cancel, proceeed } = StaticKey.LOCALE_DATA.GLOBAL_POPUP_TXT

/** Asks the player to confirm before the app closes. */
export function ExitPopup({ datahandler }: ExitPopupProps) {
  const button = {
    borderRadius: ResponsiveHeight(0.006481481, 0.00462963),
    fontSize: ResponsiveFontSize(StaticKey.IS_DESKTOP ? 13 : 10),
  }
  return (
    <View style={styles.backdrop}>
      <View role="alertdialog" aria-label={holdOnTxt} style={getLayoutStyle(ExitPopupStyle, 'box')}>
        <View style={[styles.title, { height: COMMON_POPUP_SIZES.header_size }]}>
          <Text style={[styles.titleText, { fontSize: getFontSize(COMMON_POPUP_SIZES.header_text) }]}>{holdOnTxt}</Text>
        </View>
        <Text style={[styles.message, { fontSize: getFontSize(COMMON_POPUP_SIZES.body_text) }]}>{exitTableMsg}</Text>
        <View style={styles.buttons}>
          <View style={buttonSizeStyles.size}>
            <CustomAnimatedButton
              {...button}
              buttonText={cancel}
              backgroundColor={surfaceColours.quietButton}
              onButtonPressed={() => datahandler(true, '')}
            />
          </View>
          <View style={buttonSizeStyles.size}>
            <CustomAnimatedButton
              {...button}
              buttonText={proceeed}
              backgroundColor={ColorPalettes.buttonColors.primary_button_bg}
              borderColor={surfaceColours.buttonOutline}
              onButtonPressed={() => datahandler(true, 'exit')}
            />
          </View>
        </View>
      </View>
    </View>
  )
}

const buttonSizeStyles = createResponsiveSheet(() => ({
  size: {
    width: ResponsiveWidth(0.102083333, 0.222083333),
    height: getPopupButtonHeight(ResponsiveHeight(0.055555556, 0.045555556)),
  },
}))

const boxStyle = {
  alignItems: 'center',
  justifyContent: 'space-between',
  gap: 12,
  backgroundColor: surfaceColours.popup,
  borderRadius: 16,
  borderWidth: 1,
  borderColor: surfaceColours.border,
} as const
const ExitPopupStyle = StyleSheet.create({
  p_box: { ...boxStyle, width: '94%', height: '30%' },
  d_box: { ...boxStyle, width: '35%', height: '35%', borderRadius: 8 },
  l_box: { ...boxStyle, width: '34%', minHeight: '32%' },
})

const styles = StyleSheet.create({
  backdrop: {
    ...StyleSheet.absoluteFill,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: surfaceColours.backdrop,
  },
  title: {
    width: '100%',
    alignItems: 'center',
    justifyContent: 'center',
    borderBottomWidth: 1,
    borderBottomColor: surfaceColours.border,
  },
  titleText: { fontFamily: CUSTOM_FONT.bold, color: ColorPalettes.textColors.text_white },
  message: {
    width: '90%',
    fontFamily: CUSTOM_FONT.regular,
    color: ColorPalettes.textColors.text_white,
    textAlign: 'center',
  },
  buttons: { width: '75%', minHeight: '25%', paddingBottom: 12, flexDirection: 'row', justifyContent: 'space-evenly' },
})
