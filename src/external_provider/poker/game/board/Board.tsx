import { useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { PokerEventNames } from '#poker/core/PokerEventNames'
import { StaticKey } from '#poker/core/StaticKey'
import { getLayoutStyle } from '#poker/core/getLayoutStyle'
import { useEvent } from '#shared/useEvent'
import type { PlayerModel } from '#poker/services/table/board/playerModel'
import { type BoardModel, hasSnapshot } from '#poker/services/table/boardModel'
import { BoardCards } from '../cards/BoardCards'
import { PlayerChips } from '../chips/PlayerChips'
import { SplitPotChip } from '../chips/SplitPotChip'
import { getBoardSize } from '../layout/boardGeometry'
import { BoardStyle } from '../layout/BoardStyle'
import { PlayerSeats } from '../seats/PlayerSeats'
import { ThrowableEmoji } from '../seats/ThrowableEmoji'
import type { TableViewProps } from '../TableViewProps'
import { BoardDetails } from './BoardDetails'
import { PotChip } from './PotChip'
import { TableBg } from './TableBg'
import { ThemeLogo } from './ThemeLogo'

type DrawnBoard = { players: PlayerModel[]; redrawCount: number }

/** The felt and everything on it. While disconnected, the board keeps showing the last known state. */
export function Board(view: TableViewProps) {
  const { table } = view
  const [{ players, redrawCount }, draw] = useState<DrawnBoard>({ players: [], redrawCount: 0 })
  const redraw = (board: BoardModel) =>
    draw((previous) => ({ players: board.players, redrawCount: previous.redrawCount + 1 }))
  useEvent(table, PokerEventNames.BOARD_UPDATE, redraw)
  // Redraw after the phone was rotated or the window resized, because all positions change. Running animations
  // continue.
  useEvent(StaticKey.GLOBAL_EMITTER, PokerEventNames.LAYOUT_UPDATE, () => {
    if (hasSnapshot(table.boardModel)) redraw(table.boardModel)
  })
  const hasBoard = redrawCount > 0
  const hasSeats = players.length > 0
  return (
    <View style={getLayoutStyle(BoardStyle, 'container')}>
      <View style={[getLayoutStyle(BoardStyle, 'boardContentArea'), getBoardSize()]}>
        <TableBg />
        <ThemeLogo table={table} />
        {hasBoard && (
          <>
            <BoardDetails table={table} />
            <BoardCards table={table} />
            <PotChip table={table} />
          </>
        )}
        {hasSeats && (
          <>
            {/* Rendered before the seats, so that the pots don't cover face-up cards and winnings. */}
            <SplitPotChip table={table} />
            {/* Some seats have a negative `zIndex`; this wrapper keeps them above the felt. */}
            <View style={styles.seats}>
              <PlayerSeats {...view} players={players} updateType={`${redrawCount}`} />
            </View>
            <PlayerChips key={players.length} table={table} />
          </>
        )}
        {hasBoard && <ThrowableEmoji table={table} />}
      </View>
    </View>
  )
}

const styles = StyleSheet.create({
  seats: { position: 'absolute', width: '100%', height: '100%', zIndex: 0, pointerEvents: 'box-none' },
})
