import fungameChip from '../assets/images/lobby/header/fungameChip.png'
import bakBtnImg from '../assets/images/lobby/header/left-arrow.png'
import bg from '../assets/images/lobby/lobby_bg.png'

/** Head of the lobby and of the tournament details. */
export const LOBBY_HEADER = {
  bakBtnImg,
  bg,
  fungameChip,
}
