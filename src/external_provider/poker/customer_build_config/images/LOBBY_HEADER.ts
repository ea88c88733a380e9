import fungameChip from '../assets/images/lobby/header/fungameChip.png'
import headerImg from '../assets/images/lobby/header/headerImg.png'
import bakBtnImg from '../assets/images/lobby/header/left-arrow.png'
import sidebar1 from '../assets/images/lobby/header/sidebar1.png'
import bg from '../assets/images/lobby/lobby_bg.png'

/** Headers and background of the lobby and the tournament page. */
export const LOBBY_HEADER = {
  bakBtnImg,
  bg,
  fungameChip,
  headerImg,
  sidebar1,
}
