import { useEffect } from 'react'
import { StyleSheet, Text, View } from 'react-native'
import { ColorPalettes } from '#config/ColorPalettes'
import { CUSTOM_FONT } from '#config/CUSTOM_FONT'
import { COMMON_IMPORTER } from '#config/LauncherImages'
import { appControl } from '#platform/appControl'
import { createResponsiveSheet } from '#shared/createResponsiveSheet'
import { changeBackground } from '../core/launcherBus'
import { GLOBAL_POPUP_CONTAINER } from '../core/LauncherFontSizes'
import { getFontSize, ResponsiveHeight, ResponsiveWidth, getPopupButtonHeight } from '../core/responsive'
import { StaticKey } from '../core/StaticKey'
import { surfaceColours } from '../core/surfaceColours'
import { CustomAnimatedButton } from '../widgets/CustomAnimatedButton'

export type PopupButton = { text: string; onPress: () => void }
/** The last button is the main one. */
export type ActionpopupProps = { errorText: string; buttons: PopupButton[]; headingText?: string }

const { text_dark, text_white } = ColorPalettes.textColors
const { header_text, error_text, button_text } = GLOBAL_POPUP_CONTAINER.session_expiry

/** Full-screen popup with a message and buttons. */
export function Actionpopup({ errorText, buttons, headingText = 'Info' }: ActionpopupProps) {
  const endsSession = errorText.toLowerCase().includes('session')
  useEffect(() => appControl.notifyHost({ message: 'on_popup_open', data: { onClick: !endsSession } }), [endsSession])
  useEffect(() => {
    changeBackground(text_dark)
    return () => changeBackground('', { bg: false, customBg: COMMON_IMPORTER.bg, logo: false })
  }, [])
  return (
    <View style={styles.backdrop}>
      <View role="alertdialog" aria-label={headingText} style={[styles.box, ActionPopupStyles.box]}>
        <Text style={[styles.heading, { fontSize: getFontSize(header_text) }]}>{headingText}</Text>
        <Text style={[styles.message, { fontSize: getFontSize(error_text) }]}>{errorText}</Text>
        <View style={styles.buttons}>
          {buttons.map(({ text, onPress }, index) => {
            const isMain = index === buttons.length - 1
            return (
              <View key={text} style={ActionPopupStyles.button}>
                <CustomAnimatedButton
                  buttonText={text}
                  backgroundColor={isMain ? ColorPalettes.buttonColors.primary_button_bg : surfaceColours.quietButton}
                  borderColor={isMain ? surfaceColours.buttonOutline : undefined}
                  borderRadius={7}
                  fontSize={getFontSize(button_text)}
                  onButtonPressed={onPress}
                />
              </View>
            )
          })}
        </View>
      </View>
    </View>
  )
}

const ActionPopupStyles = createResponsiveSheet(() => ({
  box: { width: ResponsiveWidth(0.32635468, 0.887333333), minHeight: ResponsiveHeight(0.36, 0.257192118) },
  button: {
    width: ResponsiveWidth(0.181333333, 0.241333333),
    height: getPopupButtonHeight(ResponsiveHeight(StaticKey.IS_DESKTOP ? 0.058333333 : 0.088333333, 0.040788177)),
    flexShrink: 1,
  },
}))

const styles = StyleSheet.create({
  backdrop: {
    ...StyleSheet.absoluteFill,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: text_dark,
  },
  box: {
    alignItems: 'center',
    justifyContent: 'space-evenly',
    gap: 12,
    paddingVertical: 16,
    backgroundColor: surfaceColours.popup,
    borderRadius: 16,
    borderWidth: 1,
    borderColor: surfaceColours.border,
  },
  heading: { fontFamily: CUSTOM_FONT.bold, color: text_white, textAlign: 'center' },
  buttons: { width: '90%', flexDirection: 'row', justifyContent: 'center', gap: 12 },
  message: { width: '96%', fontFamily: CUSTOM_FONT.regular, color: text_white, textAlign: 'center' },
})
