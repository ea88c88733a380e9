import { useState } from 'react'
import { Text, View } from 'react-native'
import type { GameDataService } from '#poker/services/table/GameDataService'
import { CloseButton } from '../shared/CloseButton'
import { GameInfo } from './GameInfo'
import { GameStatsPopupsStyle as styles } from './GameStatsPopupsStyle'
import { tournamentRows } from './infoRows'

/** How the tournament stood when the panel was opened. */
export function TournamentInfo({ table, onClosePress }: { table: GameDataService; onClosePress: () => void }) {
  const [rows] = useState(() => tournamentRows(table.boardModel.tournamentMainInfo))
  return (
    <>
      <View style={styles.header}>
        <Text role="heading" style={styles.title}>
          Tournament Dashboard
        </Text>
        <CloseButton onPress={onClosePress} />
      </View>
      <GameInfo gameInfoValue={rows} />
    </>
  )
}
