import { ScrollView, Text, View } from 'react-native'
import { GameStatsPopupsStyle as styles } from './GameStatsPopupsStyle'
import type { InfoRow } from './infoRows'

export const GameInfo = ({ gameInfoValue }: { gameInfoValue: InfoRow[] }) => (
  <>
    <View style={styles.captions}>
      <Text style={styles.caption}>Info</Text>
      <Text style={styles.caption}>Data</Text>
    </View>
    <ScrollView showsVerticalScrollIndicator={false} style={styles.rows}>
      {gameInfoValue.map(({ name, value }) => (
        <View key={name} style={styles.row}>
          <Text numberOfLines={2} style={styles.rowName}>
            {name}
          </Text>
          <Text style={styles.colon}>:</Text>
          <Text style={styles.rowValue}>{value}</Text>
        </View>
      ))}
    </ScrollView>
  </>
)
