import { StyleSheet, Text, View } from 'react-native'
import { ColorPalettes } from '#config/ColorPalettes'
import { CUSTOM_FONT } from '#config/CUSTOM_FONT'
import { responsiveSheet } from '#shared/responsiveSheet'
import { COMMON_POPUP_SIZES } from '../core/COMMON_POPUP_SIZES'
import { fontSizeOf, ResponsiveFontSize, ResponsiveHeight, ResponsiveWidth, thumbHeight } from '../core/responsive'
import { StaticKey } from '../core/StaticKey'
import { styleOf } from '../core/styleOf'
import { surfaces } from '../core/surfaces'
import { CustomAnimatedButton } from '../widgets/CustomAnimatedButton'

/** Hears "exit" when the player leaves, and an empty action when he stays. */
export type ExitPopupProps = { datahandler: (closed: boolean, action: string) => void }

const { holdOnTxt, exitTableMsg, cancel, proceeed } = StaticKey.LOCALE_DATA.GLOBAL_POPUP_TXT

/** Asks before the app closes. */
export function ExitPopup({ datahandler }: ExitPopupProps) {
  const button = {
    borderRadius: ResponsiveHeight(0.006481481, 0.00462963),
    fontSize: ResponsiveFontSize(StaticKey.IS_DESKTOP ? 13 : 10),
  }
  return (
    <View style={styles.veil}>
      <View role="alertdialog" aria-label={holdOnTxt} style={styleOf(ExitPopupStyle, 'box')}>
        <View style={[styles.title, { height: COMMON_POPUP_SIZES.header_size }]}>
          <Text style={[styles.titleText, { fontSize: fontSizeOf(COMMON_POPUP_SIZES.header_text) }]}>{holdOnTxt}</Text>
        </View>
        <Text style={[styles.message, { fontSize: fontSizeOf(COMMON_POPUP_SIZES.body_text) }]}>{exitTableMsg}</Text>
        <View style={styles.buttons}>
          <View style={ButtonBox.size}>
            <CustomAnimatedButton
              {...button}
              buttonText={cancel}
              backgroundColor={surfaces.quietButton}
              onButtonPressed={() => datahandler(true, '')}
            />
          </View>
          <View style={ButtonBox.size}>
            <CustomAnimatedButton
              {...button}
              buttonText={proceeed}
              backgroundColor={ColorPalettes.buttonColors.primary_button_bg}
              borderColor={surfaces.buttonOutline}
              onButtonPressed={() => datahandler(true, 'exit')}
            />
          </View>
        </View>
      </View>
    </View>
  )
}

const ButtonBox = responsiveSheet(() => ({
  size: {
    width: ResponsiveWidth(0.102083333, 0.222083333),
    height: thumbHeight(ResponsiveHeight(0.055555556, 0.045555556)),
  },
}))

const box = {
  alignItems: 'center',
  justifyContent: 'space-between',
  gap: 12,
  backgroundColor: surfaces.popup,
  borderRadius: 16,
  borderWidth: 1,
  borderColor: surfaces.border,
} as const
const ExitPopupStyle = StyleSheet.create({
  p_box: { ...box, width: '94%', height: '30%' },
  d_box: { ...box, width: '35%', height: '35%', borderRadius: 8 },
  l_box: { ...box, width: '34%', minHeight: '32%' },
})

const styles = StyleSheet.create({
  veil: {
    ...StyleSheet.absoluteFill,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: surfaces.veil,
  },
  title: {
    width: '100%',
    alignItems: 'center',
    justifyContent: 'center',
    borderBottomWidth: 1,
    borderBottomColor: surfaces.border,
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
