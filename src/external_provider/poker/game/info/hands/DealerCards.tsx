import { View, type ViewStyle } from 'react-native'
import { ResponsiveHeight, ResponsiveWidth } from '#poker/core/responsive'
import { createResponsiveSheet } from '#shared/createResponsiveSheet'
import { Card } from '../../cards/Card'
import { getPastCardProps } from './pastCardProps'

/** A community card of a past hand. The turn and the river are spaced apart from the flop. */
export const DealerCards = ({ communityCard, index }: { communityCard: string; index: number }) => (
  <View style={index > 2 && DealerCardsStyle.later}>
    <Card {...getPastCardProps(communityCard)} styles={DealerCardsStyle.card} />
  </View>
)

const DealerCardsStyle = createResponsiveSheet(() => ({
  card: {
    width: ResponsiveWidth(0.034, 0.064),
    height: ResponsiveHeight(0.054871921, 0.041871921),
    marginLeft: 1,
  } satisfies ViewStyle,
  later: { marginLeft: ResponsiveWidth(0, 0.02) } satisfies ViewStyle,
}))
