import { useState } from 'react'
import { StyleSheet, View } from 'react-native'
import type { GameDataService } from '#poker/services/table/GameDataService'
import { BetSweep } from './BetSweep'
import { PlayerChip } from './PlayerChip'
import { PlayerChipController } from './PlayerChipController'

/** The bets in front of all seats. */
export function PlayerChips({ table }: { table: GameDataService }) {
  const [bets] = useState(() => {
    const sweep = new BetSweep(table)
    return table.boardModel.players.map(({ chipModel }) => new PlayerChipController(chipModel, sweep))
  })
  return (
    <View style={styles.layer}>
      {bets.map((chip, seatIndex) => (
        <PlayerChip key={seatIndex} table={table} position={{ seatCount: bets.length, seatIndex }} chip={chip} />
      ))}
    </View>
  )
}

const styles = StyleSheet.create({
  layer: { position: 'absolute', width: '100%', height: '100%', pointerEvents: 'box-none' },
})
