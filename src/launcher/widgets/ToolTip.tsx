import { type Ref, useEffect, useImperativeHandle, useRef, useState } from 'react'
import { Animated, Easing, StyleSheet, Text, View, type ViewStyle } from 'react-native'
import { ColorPalettes } from '#config/ColorPalettes'
import { CUSTOM_FONT } from '#config/CUSTOM_FONT'
import { AUTHENTICATION_IMPORTER } from '#config/LauncherImages'
import { AnimatedView } from '#platform/animatedView'
import { timing } from '#platform/motion'
import { createResponsiveSheet } from '#shared/createResponsiveSheet'
import { ResponsiveFontSize, ResponsiveHeight, ResponsiveWidth } from '../core/responsive'
import { StaticKey } from '../core/StaticKey'
import { CustomImageRender } from './CustomImageRender'
import type { LoaderOperations, ToolTipIcon, ToolTipPosition } from './loaderContext'

export type ToolTipHandle = { show: LoaderOperations['showToolTip']; hide: () => void }

type Banner = { text: string; position: ToolTipPosition; showIcon: boolean; iconType: ToolTipIcon }

const SLIDE_MS = 400
const VISIBLE_MS = 2000

/** The launcher's message banner. It slides in from the top and disappears automatically. */
export function ToolTip({ ref }: { ref?: Ref<ToolTipHandle> }) {
  const [slide] = useState(() => new Animated.Value(0))
  const [banner, setBanner] = useState<Banner | null>(null)
  const hideTimer = useRef<ReturnType<typeof setTimeout>>(undefined)
  useEffect(() => () => clearTimeout(hideTimer.current), [])

  const slideTo = (toValue: number) => timing(slide, { toValue, duration: SLIDE_MS, easing: Easing.linear })

  useImperativeHandle(ref, () => ({
    show(text, position = 'top', showIcon = false, iconType = 'tick') {
      clearTimeout(hideTimer.current)
      setBanner({ text, position, showIcon, iconType })
      // Stop the previous banner if it is still sliding out, because the end of its animation would hide the new one.
      slide.setValue(0)
      slideTo(1).start()
      hideTimer.current = setTimeout(() => slideTo(0).start(({ finished }) => finished && setBanner(null)), VISIBLE_MS)
    },
    hide() {
      clearTimeout(hideTimer.current)
      slide.setValue(0)
      setBanner(null)
    },
  }))

  if (!banner?.text) return null
  const { text, position, showIcon, iconType } = banner
  const translateY = slide.interpolate({ inputRange: [0, 1], outputRange: [-110, 0] })
  const icon = iconType === 'error' ? AUTHENTICATION_IMPORTER.alert_icon : AUTHENTICATION_IMPORTER.errorAlertIcon
  return (
    <View style={styles.layer} pointerEvents="none">
      <AnimatedView
        role="alert"
        style={[CUSTOM_TOOL_TIP_STYLE.box, getPositionStyle(position), { transform: [{ translateY }] }]}
      >
        {showIcon && <CustomImageRender defaultImage={icon} style={styles.icon} />}
        <Text style={[CUSTOM_TOOL_TIP_STYLE.text, { width: showIcon ? '85%' : '95%' }]}>{text}</Text>
      </AnimatedView>
    </View>
  )
}

const SIDE_OFFSET = '55.520833333%'
function getPositionStyle(position: ToolTipPosition): ViewStyle {
  const top = ResponsiveHeight(0.019814815, 0.015625)
  if (position === 'bottom') return { bottom: ResponsiveHeight(0.1, 0.1) }
  if (position === 'left') return { top, right: SIDE_OFFSET }
  if (position === 'right') return { top, left: SIDE_OFFSET }
  return { top }
}

const CUSTOM_TOOL_TIP_STYLE = createResponsiveSheet(() => ({
  box: {
    position: 'absolute',
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    width: ResponsiveWidth(0.40625, 0.95),
    height: ResponsiveHeight(0.09, 0.086145833),
    borderRadius: ResponsiveWidth(0.002604167, 0.019425926),
    backgroundColor: ColorPalettes.textColors.PopupText,
  } as const,
  text: {
    fontFamily: CUSTOM_FONT.regular,
    fontSize: ResponsiveFontSize(StaticKey.IS_LANDSCAPE ? 12 : 9.3),
    color: ColorPalettes.uiCoreColors.text_darkGray,
    textAlign: 'center',
  } as const,
}))

const styles = StyleSheet.create({
  layer: { ...StyleSheet.absoluteFill, alignItems: 'center', zIndex: 1000 },
  icon: { width: '8%', height: '100%', marginLeft: '2%' },
})
