/*
 * Draws a list of hints as a scrollable bubble with an arrow, on top of a button that fills the
 * overlay. It keeps no state: the parent decides when it is mounted and has to remove it when
 * closePopup is called. Styles that differ between layouts are looked up with getLayoutStyle,
 * which is why the overlay exists with the prefixes p_ and d_.
 */
import { ScrollView, StyleSheet, Text, View } from 'react-native'
import { ColorPalettes } from '#config/ColorPalettes'
import { CUSTOM_FONT } from '#config/CUSTOM_FONT'
import { AUTHENTICATION_IMPORTER } from '#config/LauncherImages'
import { Pressable } from '#shared/views/Pressable'
import { ResponsiveFontSize, ResponsiveWidth } from '../core/responsive'
import { type OrientationType, StaticKey } from '../core/StaticKey'
import { getLayoutStyle } from '../core/getLayoutStyle'
import { CustomImageRender } from '../widgets/CustomImageRender'
import { VERIFICATION_STYLES } from './VERIFICATION_STYLES'

export type CustomTooltipScrollProps = {
  /**
   * Each text is also the React key of its row, so the texts must differ from each other.
   */
  textList: readonly string[]
  /** Distance from the bubble's right edge to the arrow, which must point at the question mark. */
  arrowRight: Record<OrientationType, `${number}%`>
  closePopup: () => void
}

/**
 * Read once when the module loads, so the locale data must be filled by then. Texts that are
 * replaced later don't change this bullet.
 */
const { bulletText } = StaticKey.LOCALE_DATA.AUTHENTICATION_TEXTS

/**
 * Help bubble. An invisible button covers the page around it, so that a tap outside the bubble closes it and does
 * nothing else.
 */
export function CustomTooltipScroll({ textList, arrowRight, closePopup }: CustomTooltipScrollProps) {
  // Font size, radius and padding are calculated during the render, whereas the style sheet below
  // is fixed at import.
  const text = [styles.text, { fontSize: ResponsiveFontSize(9.5) }]
  // The padding is about 2.5 times the radius (0.0123 / 0.004926), which keeps the text clear of
  // the rounded corners.
  const corner = { borderRadius: ResponsiveWidth(0.004926, 0.004926), padding: ResponsiveWidth(0.0123, 0.0123) }
  // The order of the children matters: the close button comes first, so the bubble lies above it
  // and a tap on the text doesn't close the help. In the arrow's style, `right` comes last so that
  // it overrides any value from arrowPosition.
  return (
    <View style={getLayoutStyle(styles, 'overlay')}>
      <Pressable aria-label="Close help" onPress={closePopup} style={StyleSheet.absoluteFill} />
      <View role="note" style={[styles.bubble, getLayoutStyle(VERIFICATION_STYLES, 'tooltipContainer')]}>
        <View style={[styles.box, corner]}>
          <ScrollView contentContainerStyle={styles.list}>
            {textList.map((item) => (
              <View key={item} style={styles.row}>
                <Text selectable={false} style={[text, styles.bullet]}>{`${bulletText} `}</Text>
                <Text selectable={false} style={[text, styles.item]}>
                  {item}
                </Text>
              </View>
            ))}
          </ScrollView>
        </View>
        <View
          style={[
            getLayoutStyle(VERIFICATION_STYLES, 'arrowPosition'),
            { right: arrowRight[StaticKey.ORIENTATION_TYPE] },
          ]}
        >
          <CustomImageRender defaultImage={AUTHENTICATION_IMPORTER.downArrow} />
        </View>
      </View>
    </View>
  )
}

/**
 * In `list`, flexGrow stretches a short list to the height of the box and spreads its rows, while
 * a longer one scrolls. In each row, the bullet keeps 4% of the width and the text takes the rest,
 * so wrapped lines stay beside the bullet instead of running under it.
 */
const styles = StyleSheet.create({
  p_overlay: { ...StyleSheet.absoluteFill, zIndex: 10 },
  // On desktop, the page is only a panel. `fixed` makes the overlay cover the whole window.
  d_overlay: { ...StyleSheet.absoluteFill, position: 'fixed' as 'absolute', zIndex: 10 },
  bubble: { position: 'absolute' },
  box: { height: '100%', backgroundColor: ColorPalettes.uiCoreColors.text_softLavender },
  list: { flexGrow: 1, justifyContent: 'space-between', padding: 3 },
  row: { flexDirection: 'row', paddingBottom: 3 },
  bullet: { width: '4%' },
  item: { flex: 1 },
  text: { fontFamily: CUSTOM_FONT.regular, color: ColorPalettes.textColors.text_dark, textAlign: 'left' },
})
