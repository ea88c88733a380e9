import { StaticKey } from '../StaticKey'
import { PokerTexts } from './PokerTexts'

/** Returns the UI texts in the player's language, or in English until the language is set. */
export const getCurrentTexts = () => (StaticKey.LOCALE_DATA.LOBBY_TXT ? StaticKey.LOCALE_DATA : PokerTexts.en)

/** Returns the placeholder for values that are unknown until the tournament ends. */
export const getToBeDecidedText = () => getCurrentTexts().LOBBY_TXT.DesktopLobbyTexts.tbd
