import { useState } from 'react'
import { type Animated, StyleSheet, View, type ViewStyle } from 'react-native'
import { AnimatedView } from '#platform/animatedView'
import { ColorPalettesProvider } from '#poker/core/ColorPalettesProvider'
import { CustomImageRender } from '#poker/core/CustomImageRender'
import { PokerEventNames } from '#poker/core/PokerEventNames'
import { useEvent } from '#shared/useEvent'
import shownIcon from '#poker/customer_build_config/assets/images/game/show_card/card_show_enabled.png'
import type { GameDataService } from '#poker/services/table/GameDataService'
import { findOwnSeat } from '#poker/services/table/players'
import { Pressable } from '#shared/views/Pressable'
import { Card } from '../../cards/Card'
import { getBackCard, getCardBasedOnTheme, getSpokenCardName } from '../../cards/cardImages'
import { getEndDegrees, type HoleCardSlot, getRestingPosition } from './cardPositions'
import type { HoleCardView } from './HandController'

export type PlayerCardProps = {
  table: GameDataService
  seen: HoleCardView
  place: HoleCardSlot
  /** Shows a card of the signed-in player to the other players, or hides it again. `position` starts at 1. */
  choose: (position: number) => void
  isFaceDown?: boolean
  /** Whether the card is revealed above an opponent's seat. */
  isOpen?: boolean
  motion?: Animated.WithAnimatedObject<ViewStyle>
}

/** A hole card, with a grey overlay if it is folded or not part of the winning hand. */
export function PlayerCard({
  table,
  seen,
  place,
  choose,
  isFaceDown = false,
  isOpen = false,
  motion,
}: PlayerCardProps) {
  const { isOwn, card } = place
  const isFanned = !motion && !isOwn
  const name = isFaceDown ? undefined : getSpokenCardName(seen.card)
  return (
    <AnimatedView
      style={[
        styles.card,
        !isOwn && styles.untouched,
        isOpen ? styles.large : styles.small,
        getRestingPosition(place),
        isFanned && { transform: [{ rotate: getEndDegrees(place) }] },
        motion,
      ]}
    >
      <Card name={isOwn ? undefined : name} imageUrl={isFaceDown ? getBackCard() : getCardBasedOnTheme(seen.card)} />
      {seen.isGrey && !isFaceDown && <View style={styles.veil} />}
      {isOwn && <ShowCardButton table={table} position={card + 1} name={name} choose={choose} />}
    </AnimatedView>
  )
}

type ShowCardButtonProps = Pick<PlayerCardProps, 'table' | 'choose'> & { position: number; name?: string }

/**
 * Selects a card to show to the other players. An icon marks selected cards. The button covers the card, so its
 * accessibility label also names the card.
 */
function ShowCardButton({ table, position, name, choose }: ShowCardButtonProps) {
  const isChosen = () =>
    findOwnSeat(table.boardModel)?.showCardInfo.enabledCardIndexes.some((shown) => Number(shown) === position)
  const [isShown, show] = useState(isChosen)
  useEvent(table, `${PokerEventNames.SHOW_CARD_EVENT}_${position}`, show)
  // Another hand may have been dealt while another table was in front.
  useEvent(table, PokerEventNames.BOARD_UPDATE, () => show(isChosen))
  return (
    <Pressable
      accessibilityRole="button"
      accessibilityLabel={name ? `Show card ${position}, ${name}` : `Show card ${position}`}
      style={styles.full}
      onPress={() => choose(position)}
    >
      {isShown && <CustomImageRender defaultImage={shownIcon} style={styles.shown} />}
    </Pressable>
  )
}

const styles = StyleSheet.create({
  full: { position: 'absolute', width: '100%', height: '100%' },
  card: { position: 'absolute' },
  /** Taps on an opponent's cards reach the seat below them. */
  untouched: { pointerEvents: 'none' },
  small: { width: '28.03738%', height: '27.33333%' },
  large: { width: '59.81308%', height: '58%' },
  veil: {
    position: 'absolute',
    left: '8%',
    top: '7%',
    width: '83%',
    height: '84%',
    borderRadius: 3,
    opacity: 0.6,
    backgroundColor: ColorPalettesProvider.game.board.player_card_bg,
  },
  shown: { position: 'absolute', left: '13%', bottom: '10%', width: '30%', height: '20%' },
})
