import { useEffect, useState } from 'react'
import { Animated, Text, type TextStyle, type ViewStyle } from 'react-native'
import { CUSTOM_FONT } from '#config/CUSTOM_FONT'
import { AnimatedView } from '#platform/animatedView'
import { timing } from '#platform/motion'
import { ColorPalette } from '#poker/core/ColorPalette'
import { ColorPalettesProvider } from '#poker/core/ColorPalettesProvider'
import { CustomImageRender } from '#poker/core/CustomImageRender'
import type { GENERATE_TOURNAMENT_DETAILS_LIST } from '#poker/core/menuLists'
import { toPagePoints, getPageFontSize } from '#poker/core/pageSizes'
import { createResponsiveSheet } from '#shared/createResponsiveSheet'
import { Pressable } from '#shared/views/Pressable'

type TournamentTabProps = {
  details: ReturnType<typeof GENERATE_TOURNAMENT_DETAILS_LIST>[number]
  isSelected: boolean
  onButtonPress: (id: number) => void
}

const STEP_MS = 30

export function TournamentTab({ details: { id, title, icon }, isSelected, onButtonPress }: TournamentTabProps) {
  const [scale] = useState(() => new Animated.Value(1))
  useEffect(() => {
    if (!isSelected) return
    const animateTo = (toValue: number) => timing(scale, { toValue, duration: STEP_MS })
    const pulse = Animated.sequence([animateTo(0.84), Animated.delay(STEP_MS), animateTo(1)])
    pulse.start()
    return () => {
      pulse.stop()
      scale.setValue(1)
    }
  }, [isSelected, scale])
  return (
    <Pressable
      role="tab"
      aria-label={title}
      aria-selected={isSelected}
      onPress={() => onButtonPress(id)}
      style={styles.press}
    >
      <AnimatedView style={[styles.tab, isSelected && styles.selected, { transform: [{ scale }] }]}>
        <CustomImageRender defaultImage={icon.active} style={styles.icon} />
        <Text numberOfLines={1} style={[styles.title, isSelected && styles.selectedTitle]}>
          {title}
        </Text>
      </AnimatedView>
    </Pressable>
  )
}

const { highlight, text_colors } = ColorPalettesProvider.detail_lobby

const styles = createResponsiveSheet(() => ({
  press: { flex: 1, padding: toPagePoints(4) } satisfies ViewStyle,
  tab: {
    flex: 1,
    alignItems: 'center',
    justifyContent: 'center',
    gap: toPagePoints(3),
    borderRadius: 9,
    borderWidth: 1,
    borderColor: 'transparent',
  } satisfies ViewStyle,
  selected: { backgroundColor: highlight, borderColor: ColorPalette.accents.line } satisfies ViewStyle,
  icon: { width: toPagePoints(24), height: toPagePoints(24) } satisfies ViewStyle,
  title: {
    fontFamily: CUSTOM_FONT.regular,
    fontSize: getPageFontSize({ p: 7.4, l: 12 }),
    color: text_colors.primary_text,
  } satisfies TextStyle,
  selectedTitle: { fontFamily: CUSTOM_FONT.bold } satisfies TextStyle,
}))
