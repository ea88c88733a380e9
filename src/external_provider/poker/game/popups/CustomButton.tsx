import {
  ActivityIndicator,
  type ImageSourcePropType,
  type StyleProp,
  StyleSheet,
  Text,
  type TextStyle,
  View,
  type ViewStyle,
} from 'react-native'
import { CUSTOM_FONT } from '#config/CUSTOM_FONT'
import { AnimatedButton } from '#poker/core/AnimatedButton'
import { ColorPalettesProvider } from '#poker/core/ColorPalettesProvider'
import { CustomImageRender } from '#poker/core/CustomImageRender'
import { platformName } from '#poker/core/environment'
import { getPanelTextStyle } from '#poker/core/getPanelTextStyle'
import { ResponsiveHeight, ResponsiveWidth } from '#poker/core/responsive'
import { StaticKey } from '#poker/core/StaticKey'
import type { PressAction } from '#shared/views/usePress'

/** Text, handler and style of a button. Widths and heights are fractions of the game area. */
type ButtonModel = {
  buttonText?: string
  callbackMethod: PressAction
  backgroundColor?: string
  /** Replaces the style of the outer box, including its size, corners, border and position. */
  buttonStyle?: StyleProp<ViewStyle>
  buttonSubViewStyle?: StyleProp<ViewStyle>
  /** Colour and weight of the label. Font, font size and alignment can't be changed. */
  textStyle?: StyleProp<TextStyle>
  landscapeButtonWidth?: number
  potraitButtonWidth?: number
  landscapeButtonHeight?: number
  potraitButtonHeight?: number
  landscapeFontSize?: number
  potraitFontSize?: number
  /** Any truthy value makes the corners slightly sharper. The number itself is ignored. */
  borderRadius?: boolean | number
  borderColor?: string
  borderWidth?: number
  /** Makes the background image translucent, but neither the label nor `backgroundColor`. */
  showOpacity?: boolean
}

type CustomButtonProps = {
  data: ButtonModel
  useBGImage?: boolean
  buttonImage?: ImageSourcePropType
  buttonText?: string
  /** Shows a spinner instead of the label. The button still accepts taps unless `disbleBtn` is also set. */
  showLoader?: boolean
  disbleBtn?: boolean
  position?: ViewStyle['position']
  right?: ViewStyle['right']
}

const { primary_text } = ColorPalettesProvider.common.text_colors

/** A filled button, which can have a background image and show a spinner. */
export function CustomButton(props: CustomButtonProps) {
  const { data, useBGImage, buttonImage, showLoader = false, disbleBtn = false } = props
  const corners = { borderRadius: data.borderRadius ? 4 : 5 }
  const box: ViewStyle = {
    width: ResponsiveWidth(data.landscapeButtonWidth ?? 0.13546798, data.potraitButtonWidth ?? 0.293333333),
    height: ResponsiveHeight(
      data.landscapeButtonHeight ?? (StaticKey.IS_DESKTOP_BROWSER ? 0.065333333 : 0.085333333),
      data.potraitButtonHeight ?? 0.039408867,
    ),
    ...corners,
    borderColor: data.borderColor ?? 'transparent',
    borderWidth: data.borderWidth ?? 0,
    position: props.position,
    right: props.right,
  }
  const { fontSize } = getPanelTextStyle({
    p: data.potraitFontSize ?? 10.68694371,
    l: data.landscapeFontSize ?? 18.91624125,
  })
  const text = props.buttonText || data.buttonText
  return (
    <View style={[data.buttonStyle ?? box, styles.box, disbleBtn && !showLoader && styles.disabled]}>
      <AnimatedButton
        onButtonPressed={data.callbackMethod}
        backgroundColor={data.backgroundColor}
        disabled={disbleBtn && !showLoader}
        isWaiting={disbleBtn && showLoader}
        accessibilityLabel={text}
      >
        <View style={[data.buttonSubViewStyle ?? styles.face, styles.layer, data.showOpacity && styles.faded]}>
          {useBGImage && (
            <CustomImageRender
              defaultImage={buttonImage}
              resizeMode="cover"
              style={styles.image}
              imageStyle={corners}
            />
          )}
        </View>
        <View style={[styles.layer, styles.label]}>
          <Text numberOfLines={1} style={[data.textStyle, styles.text, { fontSize }]}>
            {showLoader ? '' : text}
          </Text>
        </View>
        {showLoader && (
          <View style={[styles.layer, styles.label]}>
            <ActivityIndicator size={platformName === 'ios' ? 'small' : 25} color={primary_text} />
          </View>
        )}
      </AnimatedButton>
    </View>
  )
}

const styles = StyleSheet.create({
  box: { pointerEvents: 'box-none' },
  disabled: { opacity: 0.5 },
  face: { borderRadius: 4, alignItems: 'center', justifyContent: 'center' },
  layer: { position: 'absolute', width: '100%', height: '100%' },
  faded: { opacity: 0.6 },
  image: { width: '100%', height: '100%' },
  label: { alignItems: 'center', justifyContent: 'center' },
  text: { width: '100%', textAlign: 'center', textAlignVertical: 'center', fontFamily: CUSTOM_FONT.bold },
})
