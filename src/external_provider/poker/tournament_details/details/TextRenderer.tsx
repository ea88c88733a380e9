import { memo } from 'react'
import { Text, View, type ViewStyle } from 'react-native'
import type { Num } from '#poker/core/num'
import type { InfoItem } from '#poker/services/tournament/detailsRecord'
import { TournamentMainInfoStyles as styles } from './TournamentMainInfoStyles'

/** It rests while it says the same: a large tournament has news all the time. */
const Captioned = memo(function Captioned(props: { heading: string; value: Num; style: ViewStyle }) {
  return (
    <View style={props.style}>
      <Text style={styles.quiet}>{props.heading}</Text>
      <Text style={styles.strong}>{props.value}</Text>
    </View>
  )
})

export const TextRenderer = ({ item, style = styles.item }: { item: InfoItem; style?: ViewStyle }) =>
  Object.values(item).map((texts) => <Captioned key={texts.heading} {...texts} style={style} />)
