import { type StyleProp, StyleSheet, Text, View, type ViewStyle } from 'react-native'
import { AnimatedView } from '#platform/animatedView'
import { ColorPalettesProvider } from '#poker/core/ColorPalettesProvider'
import { CustomImageRender } from '#poker/core/CustomImageRender'
import { styleOf } from '#poker/core/styleOf'
import { Pressable } from '#shared/views/Pressable'
import { type PressAction, usePress } from '#shared/views/usePress'
import { ButtonGround } from './ButtonGround'
import { GameFooterStyle } from './GameFooterStyle'

const { highlight_text, primary_text } = ColorPalettesProvider.game.text_colors

type CustomActionButtonProps = {
  title: string
  bgImageUrl: number
  /** The face is dark, so the text is light. */
  selected?: boolean
  /** Left out, the button is none to tick. */
  isSelectable?: boolean
  onPress: PressAction
  style?: StyleProp<ViewStyle>
}

/** A button of the own seat: a picture with its name on it. */
export function CustomActionButton(props: CustomActionButtonProps) {
  const { title, bgImageUrl, selected = false, isSelectable, onPress, style } = props
  const press = usePress(onPress)
  return (
    <AnimatedView style={[styleOf(GameFooterStyle, 'side'), style, press.look]}>
      <Pressable
        role={isSelectable ? 'checkbox' : 'button'}
        aria-checked={isSelectable ? selected : undefined}
        aria-label={title}
        onPress={press.onPress}
        style={styles.face}
      >
        <ButtonGround hasDarkWords={!selected}>
          <CustomImageRender defaultImage={bgImageUrl} />
        </ButtonGround>
        {isSelectable && (
          <View
            style={[styleOf(GameFooterStyle, 'tickBox'), { borderColor: selected ? primary_text : highlight_text }]}
          >
            {selected && <Text style={[styleOf(GameFooterStyle, 'sideText'), { color: primary_text }]}>✓</Text>}
          </View>
        )}
        <Text
          numberOfLines={1}
          style={[styleOf(GameFooterStyle, 'sideText'), { color: selected ? primary_text : highlight_text }]}
        >
          {title}
        </Text>
      </Pressable>
    </AnimatedView>
  )
}

const styles = StyleSheet.create({
  face: {
    width: '100%',
    height: '100%',
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: 5,
    borderRadius: 7,
  },
})
