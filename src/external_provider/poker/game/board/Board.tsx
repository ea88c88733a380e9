import { useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { PokerEventNames } from '#poker/core/PokerEventNames'
import { StaticKey } from '#poker/core/StaticKey'
import { styleOf } from '#poker/core/styleOf'
import { useEvent } from '#shared/useEvent'
import type { PlayerModel } from '#poker/services/table/board/playerModel'
import { type BoardModel, isFilled } from '#poker/services/table/boardModel'
import { BoardCards } from '../cards/BoardCards'
import { PlayerChips } from '../chips/PlayerChips'
import { SplitPotChip } from '../chips/SplitPotChip'
import { boardSize } from '../layout/boardGeometry'
import { BoardStyle } from '../layout/BoardStyle'
import { PlayerSeats } from '../seats/PlayerSeats'
import { ThrowableEmoji } from '../seats/ThrowableEmoji'
import type { TableViewProps } from '../TableViewProps'
import { BoardDetails } from './BoardDetails'
import { PotChip } from './PotChip'
import { TableBg } from './TableBg'
import { ThemeLogo } from './ThemeLogo'

type Drawn = { players: PlayerModel[]; times: number }

/** The felt and all that lies on it. While the connection is lost, the table stays as it was. */
export function Board(view: TableViewProps) {
  const { table } = view
  const [{ players, times }, draw] = useState<Drawn>({ players: [], times: 0 })
  const drawAnew = (board: BoardModel) => draw((last) => ({ players: board.players, times: last.times + 1 }))
  useEvent(table, PokerEventNames.BOARD_UPDATE, drawAnew)
  // A turned phone has other places for everything; what moves or shines there goes on.
  useEvent(StaticKey.GLOBAL_EMITTER, PokerEventNames.LAYOUT_UPDATE, () => {
    if (isFilled(table.boardModel)) drawAnew(table.boardModel)
  })
  const isKnown = times > 0
  const isSeated = players.length > 0
  return (
    <View style={styleOf(BoardStyle, 'container')}>
      <View style={[styleOf(BoardStyle, 'boardContentArea'), boardSize()]}>
        <TableBg />
        <ThemeLogo table={table} />
        {isKnown && (
          <>
            <BoardDetails table={table} />
            <BoardCards table={table} />
            <PotChip table={table} />
          </>
        )}
        {isSeated && (
          <>
            {/* Pots that still lie there leave open cards and won amounts free. */}
            <SplitPotChip table={table} />
            {/* Some seats lie below others, but none below the felt. */}
            <View style={styles.seats}>
              <PlayerSeats {...view} players={players} updateType={`${times}`} />
            </View>
            <PlayerChips key={players.length} table={table} />
          </>
        )}
        {isKnown && <ThrowableEmoji table={table} />}
      </View>
    </View>
  )
}

const styles = StyleSheet.create({
  seats: { position: 'absolute', width: '100%', height: '100%', zIndex: 0, pointerEvents: 'box-none' },
})
