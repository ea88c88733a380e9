import { type StyleProp, Text, type TextStyle, View, type ViewStyle } from 'react-native'
import { CUSTOM_FONT } from '#config/CUSTOM_FONT'
import { ColorPalettesProvider } from '#poker/core/ColorPalettesProvider'
import { getReadableFontSize, ResponsiveHeight } from '#poker/core/responsive'
import { getLayoutStyle } from '#poker/core/getLayoutStyle'
import { createResponsiveSheet } from '#shared/createResponsiveSheet'
import { Pressable } from '#shared/views/Pressable'

type PopupTabsProps = {
  names: string[]
  /** Index of the selected tab, or -1 for none. */
  selectedIndex: number
  tabSelected: (index: number) => void
  /** Style of every tab, for popups with more than two tabs. */
  headerStyle?: StyleProp<ViewStyle>
}

/** The tabs of an information popup. The parent decides which one is selected. */
export const PopupTabs = ({ names, selectedIndex, tabSelected, headerStyle }: PopupTabsProps) => (
  <View role="tablist" style={getLayoutStyle(PopupTabsStyles, 'tabsOuter')}>
    {names.map((name, index) => (
      <Pressable
        key={name}
        role="tab"
        aria-selected={index === selectedIndex}
        disabled={index === selectedIndex}
        hitSlop={8}
        onPress={() => tabSelected(index)}
        style={({ pressed }) => [getLayoutStyle(PopupTabsStyles, 'tabs'), headerStyle, pressed && { opacity: 0.9 }]}
      >
        <View
          style={[
            getLayoutStyle(PopupTabsStyles, 'TabOuter'),
            index === selectedIndex && { backgroundColor: popups.highlight },
          ]}
        >
          <Text numberOfLines={1} style={getLayoutStyle(PopupTabsStyles, 'TabText')}>
            {name}
          </Text>
        </View>
      </Pressable>
    ))}
  </View>
)

const { popups } = ColorPalettesProvider

const outer: ViewStyle = { width: '100%', height: '100%', flexDirection: 'row', justifyContent: 'space-evenly' }
const text: TextStyle = {
  fontFamily: CUSTOM_FONT.bold,
  color: popups.text_colors.primary_text,
  textAlign: 'center',
}

const PopupTabsStyles = createResponsiveSheet(() => ({
  p_tabsOuter: outer,
  l_tabsOuter: { ...outer, justifyContent: 'flex-start', gap: 8 } satisfies ViewStyle,
  d_tabsOuter: outer,
  p_tabs: { width: '45%', height: '100%' } satisfies ViewStyle,
  l_tabs: { width: '35%', height: '100%' } satisfies ViewStyle,
  d_tabs: { width: '45%', height: '100%' } satisfies ViewStyle,
  p_TabOuter: {
    width: '100%',
    height: '100%',
    justifyContent: 'center',
    borderRadius: ResponsiveHeight(0.004279601, 0.004279601),
    backgroundColor: popups.secondary_bg,
  } satisfies ViewStyle,
  p_TabText: { ...text, fontSize: getReadableFontSize(10) } satisfies TextStyle,
  l_TabText: { ...text, fontSize: getReadableFontSize(16) } satisfies TextStyle,
}))
