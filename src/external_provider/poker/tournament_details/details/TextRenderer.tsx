import { memo } from 'react'
import { Text, View, type ViewStyle } from 'react-native'
import type { NumberLike } from '#poker/core/toNumber'
import type { InfoItem } from '#poker/services/tournament/detailsRecord'
import { TournamentMainInfoStyles as styles } from './TournamentMainInfoStyles'

/** Memoised, because the page of a large tournament is updated very often. */
const CaptionedValue = memo(function Captioned(props: { heading: string; value: NumberLike; style: ViewStyle }) {
  return (
    <View style={props.style}>
      <Text style={styles.secondaryText}>{props.heading}</Text>
      <Text style={styles.boldText}>{props.value}</Text>
    </View>
  )
})

export const TextRenderer = ({ item, style = styles.item }: { item: InfoItem; style?: ViewStyle }) =>
  Object.values(item).map((texts) => <CaptionedValue key={texts.heading} {...texts} style={style} />)
