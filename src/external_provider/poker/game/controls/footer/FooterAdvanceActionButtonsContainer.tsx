import { Text, View } from 'react-native'
import { ColorPalettesProvider } from '#poker/core/ColorPalettesProvider'
import { CustomImageRender } from '#poker/core/CustomImageRender'
import { getLayoutStyle } from '#poker/core/getLayoutStyle'
import checkedBox from '#poker/customer_build_config/assets/images/game/portrait/advanceButtonCheck.png'
import uncheckedBox from '#poker/customer_build_config/assets/images/game/portrait/advanceButtonUncheck.png'
import { Pressable } from '#shared/views/Pressable'
import { usePress } from '#shared/views/usePress'
import type { PreAction } from './preActions'
import { ButtonBackground } from './ButtonBackground'
import { GameFooterStyle } from './GameFooterStyle'
import { useIsSettled } from '../../useIsSettled'

const { primary_text, secondary_text } = ColorPalettesProvider.game.text_colors

type FooterAdvanceActionButtonsProps = { advances: PreAction[]; onPress: (box: PreAction) => void }

/** The pre-action checkboxes. The server carries out the ticked action when the player's turn comes. */
export const FooterAdvanceActionButtonsContainer = ({ advances, onPress }: FooterAdvanceActionButtonsProps) =>
  // The key contains the label and the amount. When "Check" turns into "Call 8", a new checkbox is created, which
  // ignores early taps.
  advances.map((box, index) => (
    <PreActionCheckbox key={`${index} ${box.label} ${box.amount}`} box={box} onPress={onPress} />
  ))

function PreActionCheckbox({ box, onPress }: Pick<FooterAdvanceActionButtonsProps, 'onPress'> & { box: PreAction }) {
  const isSettled = useIsSettled()
  // Ignores the second tap of a double tap, which would remove the tick again. The player can untick the checkbox a
  // moment later, even before the server has responded.
  const press = usePress(async () => onPress(box), !isSettled, { skipsAnimation: true })
  return (
    <Pressable
      role="checkbox"
      aria-checked={box.isTicked}
      disabled={!isSettled}
      growth={1.02}
      onPress={press.onPress}
      style={getLayoutStyle(GameFooterStyle, 'advance')}
    >
      <ButtonBackground>
        <CustomImageRender defaultImage={box.isTicked ? checkedBox : uncheckedBox} />
      </ButtonBackground>
      <View style={getLayoutStyle(GameFooterStyle, 'advanceText')}>
        <Text
          numberOfLines={1}
          adjustsFontSizeToFit
          style={[
            getLayoutStyle(GameFooterStyle, 'actionBtnText'),
            { color: box.isTicked ? primary_text : secondary_text },
          ]}
        >
          {box.amount > 0 ? `${box.label} ${box.amount}` : box.label}
        </Text>
      </View>
    </Pressable>
  )
}
