import blind from '../assets/images/game/popups/blind.png'
import buyin from '../assets/images/game/popups/buy_in.png'
import gradientHighlight from '../assets/images/game/popups/gradient_highlight.png'
import walletIcon from '../assets/images/game/popups/wallet_icon.png'

/** Buy-in and top-up. */
export const POPUPS = {
  gradientHighlight,
  walletIcon,
  blind,
  buyin,
}
