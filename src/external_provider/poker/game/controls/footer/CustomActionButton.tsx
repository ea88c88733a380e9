import { type StyleProp, StyleSheet, Text, View, type ViewStyle } from 'react-native'
import { AnimatedView } from '#platform/animatedView'
import { ColorPalettesProvider } from '#poker/core/ColorPalettesProvider'
import { CustomImageRender } from '#poker/core/CustomImageRender'
import { getLayoutStyle } from '#poker/core/getLayoutStyle'
import { Pressable } from '#shared/views/Pressable'
import { type PressAction, usePress } from '#shared/views/usePress'
import { ButtonBackground } from './ButtonBackground'
import { GameFooterStyle } from './GameFooterStyle'

const { highlight_text, primary_text } = ColorPalettesProvider.game.text_colors

type CustomActionButtonProps = {
  title: string
  bgImageUrl: number
  /** Whether the button has a dark image and light text. On a checkbox, this also means that it is ticked. */
  selected?: boolean
  /** Shows a checkbox on the button. */
  isSelectable?: boolean
  onPress: PressAction
  style?: StyleProp<ViewStyle>
}

/** A button for a seat action, such as "Add On": an image with a title on it. */
export function CustomActionButton(props: CustomActionButtonProps) {
  const { title, bgImageUrl, selected = false, isSelectable, onPress, style } = props
  const press = usePress(onPress)
  return (
    <AnimatedView style={[getLayoutStyle(GameFooterStyle, 'side'), style, press.pressStyle]}>
      <Pressable
        role={isSelectable ? 'checkbox' : 'button'}
        aria-checked={isSelectable ? selected : undefined}
        aria-label={title}
        onPress={press.onPress}
        style={styles.face}
      >
        <ButtonBackground hasDarkText={!selected}>
          <CustomImageRender defaultImage={bgImageUrl} />
        </ButtonBackground>
        {isSelectable && (
          <View
            style={[
              getLayoutStyle(GameFooterStyle, 'tickBox'),
              { borderColor: selected ? primary_text : highlight_text },
            ]}
          >
            {selected && <Text style={[getLayoutStyle(GameFooterStyle, 'sideText'), { color: primary_text }]}>✓</Text>}
          </View>
        )}
        <Text
          numberOfLines={1}
          style={[getLayoutStyle(GameFooterStyle, 'sideText'), { color: selected ? primary_text : highlight_text }]}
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
