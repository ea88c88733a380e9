import { Text, View } from 'react-native'
import type { InfoItem } from '#poker/services/tournament/detailsRecord'
import { TournamentMainInfoStyles as styles } from './TournamentMainInfoStyles'

export const TextRenderer = ({ item }: { item: InfoItem }) =>
  Object.values(item).map(({ heading, value }) => (
    <View key={heading} style={styles.item}>
      <Text style={styles.quiet}>{heading}</Text>
      <Text style={styles.strong}>{value}</Text>
    </View>
  ))
