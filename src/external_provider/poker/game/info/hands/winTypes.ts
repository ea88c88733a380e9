import { StaticKey } from '#poker/core/StaticKey'
import { ownValue } from '#shared/own'

const LABELS = {
  Royal_Flush: 'Royal Flush',
  Straight_flush: 'Straight Flush',
  Four_of_a_kind: 'Four of a Kind',
  Full_house: 'Full House',
  Flush: 'Flush',
  Straight: 'Straight',
  Three_of_a_kind: 'Three of a Kind',
  Two_pair: 'Two Pair',
  One_pair: 'One Pair',
  High_card: 'High Card',
}

/** "FULL_HOUSE" as a player calls it; an unknown hand has no name. */
export function getPlayerHandStrength(code: string) {
  const [hand] = Object.entries(StaticKey.LOCALE_DATA.HAND_STRENGTH).find(([, known]) => known === code) ?? []
  return hand ? (ownValue(LABELS, hand) ?? '') : ''
}
