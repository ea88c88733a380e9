import { Text, View } from 'react-native'
import { ColorPalettesProvider } from '#poker/core/ColorPalettesProvider'
import { CustomImageRender } from '#poker/core/CustomImageRender'
import { styleOf } from '#poker/core/styleOf'
import checkedBox from '#poker/customer_build_config/assets/images/game/portrait/advanceButtonCheck.png'
import uncheckedBox from '#poker/customer_build_config/assets/images/game/portrait/advanceButtonUncheck.png'
import { Pressable } from '#shared/views/Pressable'
import { usePress } from '#shared/views/usePress'
import type { AdvanceButton } from './advanceButtons'
import { ButtonGround } from './ButtonGround'
import { GameFooterStyle } from './GameFooterStyle'
import { useSettled } from '../../useSettled'

const { primary_text, secondary_text } = ColorPalettesProvider.game.text_colors

type FooterAdvanceActionButtonsProps = { advances: AdvanceButton[]; onPress: (box: AdvanceButton) => void }

/** Boxes to tick while others act; the server carries the choice out. */
export const FooterAdvanceActionButtonsContainer = ({ advances, onPress }: FooterAdvanceActionButtonsProps) =>
  // In the same place "Check" may turn into "Call 8": that is another box.
  advances.map((box, place) => <Box key={`${place} ${box.label} ${box.amount}`} box={box} onPress={onPress} />)

function Box({ box, onPress }: Pick<FooterAdvanceActionButtonsProps, 'onPress'> & { box: AdvanceButton }) {
  const isSettled = useSettled()
  // The second tap of a quick thumb must not take the tick away; a moment later he may, answered or not.
  const press = usePress(async () => onPress(box), !isSettled, { isStill: true })
  return (
    <Pressable
      role="checkbox"
      aria-checked={box.isTicked}
      disabled={!isSettled}
      growth={1.02}
      onPress={press.onPress}
      style={styleOf(GameFooterStyle, 'advance')}
    >
      <ButtonGround>
        <CustomImageRender defaultImage={box.isTicked ? checkedBox : uncheckedBox} />
      </ButtonGround>
      <View style={styleOf(GameFooterStyle, 'advanceText')}>
        <Text
          numberOfLines={1}
          adjustsFontSizeToFit
          style={[styleOf(GameFooterStyle, 'actionBtnText'), { color: box.isTicked ? primary_text : secondary_text }]}
        >
          {box.amount > 0 ? `${box.label} ${box.amount}` : box.label}
        </Text>
      </View>
    </Pressable>
  )
}
