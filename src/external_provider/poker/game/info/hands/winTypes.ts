import { StaticKey } from '#poker/core/StaticKey'
import { getOwnValue } from '#shared/getOwnValue'

const HAND_NAMES = {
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

/** Returns the name of a hand, such as "Full House" for "FULL_HOUSE", or an empty string if the code is unknown. */
export function getPlayerHandStrength(code: string) {
  const [hand] = Object.entries(StaticKey.LOCALE_DATA.HAND_STRENGTH).find(([, handCode]) => handCode === code) ?? []
  return hand ? (getOwnValue(HAND_NAMES, hand) ?? '') : ''
}
