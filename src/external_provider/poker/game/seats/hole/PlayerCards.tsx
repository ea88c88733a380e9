import { useEffect, useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { PokerEventNames } from '#poker/core/PokerEventNames'
import { useEvent } from '#shared/useEvent'
import { useViewState } from '#shared/useViewState'
import type { PlayerModel } from '#poker/services/table/board/playerModel'
import { useTimeline } from '#shared/views/useTimeline'
import type { TableViewProps } from '../../TableViewProps'
import { layOutHoleCards } from '../../layout/tableGeometry'
import { getSeatBox } from '../seatStyles'
import { HandController, type HandView } from './HandController'
import { handMotions } from './handMotions'
import { PlayerCard, type PlayerCardProps } from './PlayerCard'
import { toggleShownCard } from './toggleShownCard'

type PlayerCardsProps = TableViewProps & { seatCount: number; seatIndex: number; player: PlayerModel }

/** The hole cards at a seat. */
export function PlayerCards({ table, actions, seatCount, seatIndex, player }: PlayerCardsProps) {
  const [hand] = useState(() => new HandController(player))
  useEvent(table, `${PokerEventNames.UPDATE_PLAYER_CARD}_${seatIndex}`, hand.onCardsUpdate)
  useEvent(table, PokerEventNames.BOARD_UPDATE, ({ players }) => hand.redraw(players[seatIndex]))
  useEffect(() => hand.dispose, [hand])
  const view = useViewState(hand.view)
  if (view.kind === 'empty') return null
  // The server may deal more cards than the app expects, in a variant that the app doesn't know.
  layOutHoleCards(seatCount, view.cards.length)

  const toggleShown = (position: number) => {
    const shown = toggleShownCard(table.boardModel, position)
    if (shown) actions.showCardUpdate(shown)
  }
  const handSlot = { seatCount, seatIndex, isOwn: view.isOwn, cardCount: view.cards.length }
  const cards = view.cards.map((cardView, cardIndex): PlayerCardProps => ({
    table,
    view: cardView,
    slot: { ...handSlot, cardIndex },
    toggleShown,
  }))
  return (
    <View style={[getSeatBox(seatCount, seatIndex), styles.hand]}>
      {view.kind === 'rest' ? (
        cards.map((card) => <PlayerCard key={card.slot.cardIndex} {...card} />)
      ) : (
        <MovingHand key={view.kind} {...view} cardProps={cards} onEnd={hand.onMotionEnd} />
      )}
    </View>
  )
}

type MovingHandProps = Exclude<HandView, { kind: 'empty' | 'rest' }> & {
  cardProps: PlayerCardProps[]
  onEnd: () => void
}

/** Animates all cards of a hand with one timeline. */
function MovingHand({ kind, isOwn, isFolded, cardProps, onEnd }: MovingHandProps) {
  if (kind === 'rest') throw new Error('Cards at rest do not move')
  const motion = handMotions[kind](isOwn)
  const time = useTimeline({ length: motion.getDuration(cardProps.length), onEnd })
  const isFaceDown = kind === 'deal' || kind === 'muck'
  return cardProps.map((card) => (
    <PlayerCard
      key={card.slot.cardIndex}
      {...card}
      isFaceDown={isFaceDown}
      isOpen={kind === 'reveal'}
      motion={motion.getCardStyle(time, card.slot, isFolded)}
    />
  ))
}

const styles = StyleSheet.create({ hand: { zIndex: 10, pointerEvents: 'box-none' } })
