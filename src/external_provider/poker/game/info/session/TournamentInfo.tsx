import { useState } from 'react'
import { Text, View } from 'react-native'
import { isFilled } from '#poker/services/table/boardModel'
import type { GameDataService } from '#poker/services/table/GameDataService'
import { CloseButton } from '../shared/CloseButton'
import { GameInfo } from './GameInfo'
import { GameStatsPopupsStyle as styles } from './GameStatsPopupsStyle'
import { tournamentRows } from './infoRows'

/** How the tournament stood when the panel was opened; nothing while its table is being found again. */
export function TournamentInfo({ table, onClosePress }: { table: GameDataService; onClosePress: () => void }) {
  const [rows] = useState(() => isFilled(table.boardModel) && tournamentRows(table.boardModel.tournamentMainInfo))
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
