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
  view: HoleCardView
  slot: HoleCardSlot
  /** Shows a card of the signed-in player to the other players, or hides it again. `position` starts at 1. */
  toggleShown: (position: number) => void
  isFaceDown?: boolean
  /** Whether the card is revealed above an opponent's seat. */
  isOpen?: boolean
  motion?: Animated.WithAnimatedObject<ViewStyle>
}

/** A hole card, with a grey overlay if it is folded or not part of the winning hand. */
export function PlayerCard({
  table,
  view,
  slot,
  toggleShown,
  isFaceDown = false,
  isOpen = false,
  motion,
}: PlayerCardProps) {
  const { isOwn, cardIndex } = slot
  const isFanned = !motion && !isOwn
  const name = isFaceDown ? undefined : getSpokenCardName(view.card)
  return (
    <AnimatedView
      style={[
        styles.card,
        !isOwn && styles.tapThrough,
        isOpen ? styles.large : styles.small,
        getRestingPosition(slot),
        isFanned && { transform: [{ rotate: getEndDegrees(slot) }] },
        motion,
      ]}
    >
      <Card name={isOwn ? undefined : name} imageUrl={isFaceDown ? getBackCard() : getCardBasedOnTheme(view.card)} />
      {view.isGrey && !isFaceDown && <View style={styles.greyOverlay} />}
      {isOwn && <ShowCardButton table={table} position={cardIndex + 1} name={name} toggleShown={toggleShown} />}
    </AnimatedView>
  )
}

type ShowCardButtonProps = Pick<PlayerCardProps, 'table' | 'toggleShown'> & { position: number; name?: string }

/**
 * Selects a card to show to the other players. An icon marks selected cards. The button covers the card, so its
 * accessibility label also names the card.
 */
function ShowCardButton({ table, position, name, toggleShown }: ShowCardButtonProps) {
  const isCardShown = () =>
    findOwnSeat(table.boardModel)?.showCardInfo.enabledCardIndexes.some((shown) => Number(shown) === position)
  const [isShown, show] = useState(isCardShown)
  useEvent(table, `${PokerEventNames.SHOW_CARD_EVENT}_${position}`, show)
  // Update the selection, because another hand may have been dealt while the table was hidden.
  useEvent(table, PokerEventNames.BOARD_UPDATE, () => show(isCardShown))
  return (
    <Pressable
      accessibilityRole="button"
      accessibilityLabel={name ? `Show card ${position}, ${name}` : `Show card ${position}`}
      style={styles.full}
      onPress={() => toggleShown(position)}
    >
      {isShown && <CustomImageRender defaultImage={shownIcon} style={styles.shown} />}
    </Pressable>
  )
}

const styles = StyleSheet.create({
  full: { position: 'absolute', width: '100%', height: '100%' },
  card: { position: 'absolute' },
  /** Taps on an opponent's cards reach the seat below them. */
  tapThrough: { pointerEvents: 'none' },
  small: { width: '28.03738%', height: '27.33333%' },
  large: { width: '59.81308%', height: '58%' },
  greyOverlay: {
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
