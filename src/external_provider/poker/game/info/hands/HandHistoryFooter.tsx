import { type ImageSourcePropType, Text, View } from 'react-native'
import { AnimatedButton } from '#poker/core/AnimatedButton'
import { CustomImageRender } from '#poker/core/CustomImageRender'
import { getLayoutStyle } from '#poker/core/getLayoutStyle'
import leftActive from '#poker/customer_build_config/assets/images/game/popups/hand_history_left_active.png'
import leftInactive from '#poker/customer_build_config/assets/images/game/popups/hand_history_left_inactive.png'
import rightActive from '#poker/customer_build_config/assets/images/game/popups/hand_history_right_active.png'
import rightInactive from '#poker/customer_build_config/assets/images/game/popups/hand_history_right_inactive.png'
import { HandHistoryPopupStyles } from './HandHistoryPopupStyles'

type HandHistoryFooterProps = {
  totalHandIdCount: number
  currentHandIdIndex: number
  /** Shows the previous or the next hand. */
  showHandHistoryPopup: (isPrevious: boolean) => void
}

export function HandHistoryFooter(props: HandHistoryFooterProps) {
  const { totalHandIdCount: total, currentHandIdIndex: index, showHandHistoryPopup: step } = props
  const isFirst = index === 0
  const isLast = index >= total - 1
  return (
    <View style={getLayoutStyle(HandHistoryPopupStyles, 'footer')}>
      <View style={getLayoutStyle(HandHistoryPopupStyles, 'footerRow')}>
        <Arrow
          label="Previous hand"
          image={isFirst ? leftInactive : leftActive}
          disabled={isFirst}
          onPress={() => step(true)}
        />
        <Text style={getLayoutStyle(HandHistoryPopupStyles, 'counter')}>{`${total ? index + 1 : index}/${total}`}</Text>
        <Arrow
          label="Next hand"
          image={isLast ? rightInactive : rightActive}
          disabled={isLast}
          onPress={() => step(false)}
        />
      </View>
      <Text style={getLayoutStyle(HandHistoryPopupStyles, 'footerText')}>
        Viewing your current session's hand history
      </Text>
    </View>
  )
}

type ArrowProps = { label: string; image: ImageSourcePropType; disabled: boolean; onPress: () => void }

const Arrow = ({ label, image, disabled, onPress }: ArrowProps) => (
  <View style={getLayoutStyle(HandHistoryPopupStyles, 'arrow')}>
    <AnimatedButton accessibilityLabel={label} disabled={disabled} onButtonPressed={onPress} style={{}}>
      <CustomImageRender defaultImage={image} style={getLayoutStyle(HandHistoryPopupStyles, 'arrowImage')} />
    </AnimatedButton>
  </View>
)
