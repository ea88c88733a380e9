import polygon from '../assets/images/desktop/settings_lobby/polygon.png'
import selectedBlindBet from '../assets/images/desktop/settings_lobby/selectedBlindBet.png'
import unSelectedBlindBet from '../assets/images/desktop/settings_lobby/unSelectedBlindBet.png'

/** Betting options. */
export const GAME_SETTINGS_LOBBY = {
  polygon,
  selectedBlindBet,
  unSelectedBlindBet,
}
