import { Animated } from 'react-native'

export const AnimatedView = Animated.View
