import polygon from '../assets/images/desktop/settings_lobby/polygon.png'
import selectedBlindBet from '../assets/images/desktop/settings_lobby/selectedBlindBet.png'
import unSelectedBlindBet from '../assets/images/desktop/settings_lobby/unSelectedBlindBet.png'

/** Icons of the settings for the bet buttons. */
export const GAME_SETTINGS_LOBBY = {
  polygon,
  selectedBlindBet,
  unSelectedBlindBet,
}
