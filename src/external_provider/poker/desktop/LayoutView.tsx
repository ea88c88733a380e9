import { useEffect, useState } from 'react'
import { Animated, StyleSheet, Text, type TextStyle, type ViewStyle } from 'react-native'
import { CUSTOM_FONT } from '#config/CUSTOM_FONT'
import { AnimatedView } from '#platform/animatedView'
import { spring, timing } from '#platform/motion'
import { ColorPalettesProvider } from '#poker/core/ColorPalettesProvider'
import { CustomImageRender } from '#poker/core/CustomImageRender'
import { ResponsiveFontSize } from '#poker/core/responsive'
import { GAME_HEADER_ICONS } from '#poker/customer_build_config/images/GAME_HEADER_ICONS'
import { createResponsiveSheet } from '#shared/createResponsiveSheet'
import { Pressable } from '#shared/views/Pressable'
import { useHover } from '#shared/views/useHover'
import { maxWindow, minWindow, tileCascadeWindows } from './windowCommands'

const { common, game, popups } = ColorPalettesProvider
const { primary_text } = popups.text_colors

const LAYOUT_ITEMS = [
  { text: 'Tile', image: GAME_HEADER_ICONS.tile, arrange: () => tileCascadeWindows('tile') },
  { text: 'Full Size', image: GAME_HEADER_ICONS.fullSize, arrange: maxWindow },
  { text: 'Standard Size', image: GAME_HEADER_ICONS.standard, arrange: minWindow },
  { text: 'Cascade', image: GAME_HEADER_ICONS.cascade, arrange: () => tileCascadeWindows('cascade') },
]

/** The menu for arranging the table windows. */
export function LayoutView({ onClosed }: { onClosed: () => void }) {
  const [scale] = useState(() => new Animated.Value(0.6))
  const [opacity] = useState(() => new Animated.Value(0.5))
  useEffect(() => {
    timing(opacity, { toValue: 1, duration: 10 }).start()
    timing(scale, { toValue: 1, duration: 100 }).start()
  }, [opacity, scale])
  const close = () => {
    scale.setValue(1)
    timing(opacity, { toValue: 0.8, duration: 10 }).start()
    timing(scale, { toValue: 0, duration: 150 }).start(({ finished }) => finished && onClosed())
  }
  return (
    <AnimatedView style={[styles.layer, { opacity }]}>
      <Pressable aria-label="Close menu" onPress={close} style={StyleSheet.absoluteFill} />
      <AnimatedView role="menu" aria-label="Layouts" style={[styles.box, { transform: [{ scale }] }]}>
        {LAYOUT_ITEMS.map(({ text, image, arrange }, index) => (
          <TileItem
            key={text}
            text={text}
            image={image}
            isFirst={index === 0}
            onPress={() => {
              arrange()
              close()
            }}
          />
        ))}
      </AnimatedView>
    </AnimatedView>
  )
}

type TileItemProps = { text: string; image: number; isFirst: boolean; onPress: () => void }

function TileItem({ text, image, isFirst, onPress }: TileItemProps) {
  const [scale] = useState(() => new Animated.Value(1))
  const { isOver, hoverProps } = useHover()
  useEffect(() => spring(scale, { toValue: isOver ? 1.05 : 1 }).start(), [scale, isOver])
  return (
    <Pressable
      role="menuitem"
      onPress={onPress}
      {...hoverProps}
      style={[styles.item, !isFirst && styles.line, isOver && styles.over]}
    >
      <AnimatedView style={[styles.content, { transform: [{ scale }] }]}>
        <CustomImageRender defaultImage={image} style={styles.icon} />
        <Text numberOfLines={1} style={LayoutStyle.text}>
          {text}
        </Text>
      </AnimatedView>
    </Pressable>
  )
}

const LayoutStyle = createResponsiveSheet(() => ({
  text: { fontFamily: CUSTOM_FONT.regular, fontSize: ResponsiveFontSize(12), color: primary_text } as TextStyle,
}))

const line: ViewStyle = { borderColor: game.border_color }
const styles = StyleSheet.create({
  layer: { ...StyleSheet.absoluteFill, zIndex: 20 },
  box: {
    ...line,
    position: 'absolute',
    top: '11.269614836%',
    right: '3.4375%',
    width: '13.541666667%',
    minWidth: 132,
    height: '17.831669044%',
    minHeight: 116,
    borderWidth: 1,
    borderRadius: 8,
    overflow: 'hidden',
    backgroundColor: game.board.layout_bg,
  },
  item: { height: '25%', justifyContent: 'center' },
  line: { ...line, borderTopWidth: 1 },
  over: { backgroundColor: common.text_colors.highlight_text },
  content: { flexDirection: 'row', alignItems: 'center', paddingHorizontal: 10 },
  icon: { width: 16, height: 16, marginRight: 8 },
})
