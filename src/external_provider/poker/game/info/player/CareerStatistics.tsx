import { Text, View } from 'react-native'
import { type CareerStats, getCareerResults } from './statisticItems'
import { StatisticsPopupStyles as styles } from './StatisticsPopupStyles'

/** An opponent's career results in tournaments. */
export const CareerStatistics = ({ careerStatsResponse }: { careerStatsResponse?: CareerStats }) => (
  <View style={styles.career}>
    {getCareerResults(careerStatsResponse).map(({ name, value }) => (
      <View key={name} style={styles.careerCell}>
        <Text style={styles.careerValue}>{value}</Text>
        <Text style={styles.careerCaption}>{name}</Text>
      </View>
    ))}
  </View>
)
