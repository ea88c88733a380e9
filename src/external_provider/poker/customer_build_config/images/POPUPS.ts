import blind from '../assets/images/game/popups/blind.png'
import buyin from '../assets/images/game/popups/buy_in.png'
import gradientHighlight from '../assets/images/game/popups/gradient_highlight.png'
import prizeWinIcon from '../assets/images/game/popups/prizeWinIcon.png'
import upArrow from '../assets/images/game/popups/upArrow.png'
import walletIcon from '../assets/images/game/popups/wallet_icon.png'

/** Images for the popups of a table. */
export const POPUPS = {
  gradientHighlight,
  walletIcon,
  blind,
  buyin,
  prizeWinIcon,
  upArrow,
}
