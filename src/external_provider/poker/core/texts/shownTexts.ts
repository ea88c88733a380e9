import { StaticKey } from '../StaticKey'
import { PokerTexts } from './PokerTexts'

/** The words in the player's language; in English while none is chosen yet, as services may speak before any screen. */
export const shownTexts = () => (StaticKey.LOCALE_DATA.LOBBY_TXT ? StaticKey.LOCALE_DATA : PokerTexts.en)

/** What only the end of a tournament will tell. */
export const toBeDecided = () => shownTexts().LOBBY_TXT.DesktopLobbyTexts.tbd
