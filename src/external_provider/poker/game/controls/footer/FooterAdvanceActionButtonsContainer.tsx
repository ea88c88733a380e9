import { Pressable, Text, View } from 'react-native'
import { ColorPalettesProvider } from '#poker/core/ColorPalettesProvider'
import { CustomImageRender } from '#poker/core/CustomImageRender'
import { styleOf } from '#poker/core/styleOf'
import checkedBox from '#poker/customer_build_config/assets/images/game/portrait/advanceButtonCheck.png'
import uncheckedBox from '#poker/customer_build_config/assets/images/game/portrait/advanceButtonUncheck.png'
import type { AdvanceButton } from './advanceButtons'
import { GameFooterStyle } from './GameFooterStyle'

const { primary_text, secondary_text } = ColorPalettesProvider.game.text_colors

type FooterAdvanceActionButtonsProps = { advances: AdvanceButton[]; onPress: (box: AdvanceButton) => void }

/** Boxes to tick while others act; the server carries the choice out. */
export const FooterAdvanceActionButtonsContainer = ({ advances, onPress }: FooterAdvanceActionButtonsProps) =>
  advances.map((box) => (
    <Pressable
      key={box.label}
      role="checkbox"
      aria-checked={box.isTicked}
      aria-label={box.label}
      onPress={() => onPress(box)}
      style={styleOf(GameFooterStyle, 'advance')}
    >
      <CustomImageRender defaultImage={box.isTicked ? checkedBox : uncheckedBox} />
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
  ))
