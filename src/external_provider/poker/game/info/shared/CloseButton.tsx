import { StyleSheet, View } from 'react-native'
import { AnimatedButton } from '#poker/core/AnimatedButton'
import { CustomImageRender } from '#poker/core/CustomImageRender'
import closeImage from '#poker/customer_build_config/assets/images/game/popups/close_btn.png'

export const CloseButton = ({ onPress }: { onPress: () => void }) => (
  <View style={styles.box}>
    <AnimatedButton accessibilityLabel="Close" onButtonPressed={onPress}>
      <CustomImageRender defaultImage={closeImage} style={styles.icon} />
    </AnimatedButton>
  </View>
)

const styles = StyleSheet.create({
  box: { width: 44, height: 44 },
  icon: { width: 20, height: 20, margin: 12 },
})
