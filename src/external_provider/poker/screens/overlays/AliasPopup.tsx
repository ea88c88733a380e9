import { useEffect, useState } from 'react'
import { StyleSheet, Text, TextInput, View } from 'react-native'
import { CUSTOM_FONT } from '#config/CUSTOM_FONT'
import { useKeyboardOffset } from '#platform/keyboard'
import { ColorPalettesProvider } from '#poker/core/ColorPalettesProvider'
import { CustomImageRender } from '#poker/core/CustomImageRender'
import { getPageFontSize } from '#poker/core/pageSizes'
import { StaticKey } from '#poker/core/StaticKey'
import { useViewState } from '#shared/useViewState'
import userIcon from '#poker/customer_build_config/assets/images/login/user.png'
import { CustomButton } from '#poker/game/popups/CustomButton'
import { PURPLE_OUTLINE } from '#poker/game/popups/popupColours'
import { AliasController } from './AliasController'

const { common, popups } = ColorPalettesProvider
const { primary_text, secondary_text, error_text } = common.text_colors

/** Returns the font size for the current orientation. The landscape design is larger, so its sizes are larger too. */
const getFontSize = (points: number) => getPageFontSize({ p: points, l: points * 1.6 })

/** Covers the lobby until the player has an alias. */
export function AliasPopup() {
  const [controller] = useState(() => new AliasController())
  const { show, message, alias, showLoader } = useViewState(controller.view)
  useEffect(() => controller.start(), [controller])
  const shift = useKeyboardOffset()
  if (!show) return null

  const { width, height } = StaticKey.SCREEN_DIMENSION
  return (
    <View style={styles.layer}>
      <View
        role="dialog"
        style={[
          styles.box,
          StaticKey.IS_LANDSCAPE && styles.wide,
          StaticKey.IS_DESKTOP_BROWSER && styles.desktopBox,
          { borderRadius: Math.min(width * 0.04, 16), transform: [{ translateY: -shift / 2 }] },
        ]}
      >
        <View style={styles.title}>
          <Text style={[styles.titleText, { fontSize: getFontSize(11.27044099) }]}>Alias Name</Text>
        </View>
        <View style={[styles.entry, { height: message ? '45%' : '60%' }]}>
          <View
            style={[
              styles.field,
              { height: Math.min(Math.max(width, height) * 0.05, 48) },
              !!message && !!alias && styles.refused,
            ]}
          >
            <CustomImageRender defaultImage={userIcon} style={styles.icon} />
            <TextInput
              value={alias}
              onChangeText={controller.onAliasNameChanged}
              aria-label="Alias Name"
              placeholder="Enter Alias Name"
              placeholderTextColor={secondary_text}
              autoCorrect={false}
              style={[styles.input, { fontSize: getFontSize(9.310342993) }]}
            />
          </View>
        </View>
        {message !== '' && (
          <View style={styles.message}>
            <Text numberOfLines={2} style={[styles.messageText, { fontSize: getFontSize(8.57044099) }]}>
              {message}
            </Text>
          </View>
        )}
        <View style={styles.buttons}>
          <CustomButton
            showLoader={showLoader}
            disbleBtn={showLoader}
            data={{
              buttonText: 'Submit',
              backgroundColor: popups.primary_btn,
              borderColor: PURPLE_OUTLINE,
              borderWidth: 1,
              textStyle: { color: primary_text },
              callbackMethod: controller.onOkButtonPress,
            }}
          />
        </View>
      </View>
    </View>
  )
}

const styles = StyleSheet.create({
  layer: {
    ...StyleSheet.absoluteFill,
    zIndex: 20,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: common.primary_bg,
  },
  box: { width: '80%', height: '25%', overflow: 'hidden', backgroundColor: common.secondary_bg },
  wide: { width: '50%', height: '60%' },
  desktopBox: { width: 480, height: 300 },
  title: { height: '20%', alignItems: 'center', justifyContent: 'center', backgroundColor: common.header_bg },
  titleText: { fontFamily: CUSTOM_FONT.bold, color: primary_text },
  entry: { alignItems: 'center', justifyContent: 'center' },
  field: {
    width: '80%',
    flexDirection: 'row',
    alignItems: 'center',
    borderWidth: 1,
    borderRadius: 6,
    borderColor: common.border_color,
    backgroundColor: common.primary_bg,
  },
  refused: { borderColor: error_text },
  icon: { width: 20, height: 20, marginHorizontal: 8 },
  input: { flex: 1, height: '100%', padding: 0, fontFamily: CUSTOM_FONT.regular, color: primary_text },
  message: { height: '15%', alignItems: 'center', justifyContent: 'center', paddingHorizontal: 12 },
  messageText: { fontFamily: CUSTOM_FONT.regular, color: error_text, textAlign: 'center' },
  buttons: { height: '20%', alignItems: 'center' },
})
