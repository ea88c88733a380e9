import { useState } from 'react'
import { Text, View } from 'react-native'
import { hasSnapshot } from '#poker/services/table/boardModel'
import type { GameDataService } from '#poker/services/table/GameDataService'
import { CloseButton } from '../shared/CloseButton'
import { GameInfo } from './GameInfo'
import { GameStatsPopupsStyle as styles } from './GameStatsPopupsStyle'
import { createTournamentRows } from './infoRows'

/** The tournament's state when the panel was opened. Empty if the table was reconnecting at that moment. */
export function TournamentInfo({ table, onClosePress }: { table: GameDataService; onClosePress: () => void }) {
  const [rows] = useState(
    () => hasSnapshot(table.boardModel) && createTournamentRows(table.boardModel.tournamentMainInfo),
  )
  return (
    <>
      <View style={styles.header}>
        <Text role="heading" style={styles.title}>
          Tournament Dashboard
        </Text>
        <CloseButton onPress={onClosePress} />
      </View>
      {rows && <GameInfo gameInfoValue={rows} />}
    </>
  )
}
