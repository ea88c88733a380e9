import { View, type ViewStyle } from 'react-native'
import { ResponsiveHeight, ResponsiveWidth } from '#poker/core/responsive'
import { responsiveSheet } from '#shared/responsiveSheet'
import { Card } from '../../cards/Card'
import { pastCard } from './pastCard'

/** One board card of a betting round; turn and river stand apart from the flop. */
export const DealerCards = ({ communityCard, index }: { communityCard: string; index: number }) => (
  <View style={index > 2 && DealerCardsStyle.later}>
    <Card {...pastCard(communityCard)} styles={DealerCardsStyle.card} />
  </View>
)

const DealerCardsStyle = responsiveSheet(() => ({
  card: {
    width: ResponsiveWidth(0.034, 0.064),
    height: ResponsiveHeight(0.054871921, 0.041871921),
    marginLeft: 1,
  } satisfies ViewStyle,
  later: { marginLeft: ResponsiveWidth(0, 0.02) } satisfies ViewStyle,
}))
