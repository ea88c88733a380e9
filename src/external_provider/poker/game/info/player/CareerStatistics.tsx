import { Text, View } from 'react-native'
import { type CareerStats, careerCells } from './figures'
import { StatisticsPopupStyles as styles } from './StatisticsPopupStyles'

/** What another player has reached in tournaments. */
export const CareerStatistics = ({ careerStatsResponse }: { careerStatsResponse?: CareerStats }) => (
  <View style={styles.career}>
    {careerCells(careerStatsResponse).map(({ name, value }) => (
      <View key={name} style={styles.careerCell}>
        <Text style={styles.careerValue}>{value}</Text>
        <Text style={styles.careerCaption}>{name}</Text>
      </View>
    ))}
  </View>
)
