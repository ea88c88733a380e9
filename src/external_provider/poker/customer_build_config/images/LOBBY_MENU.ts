import about from '../assets/images/lobby/menu/about.png'
import logout from '../assets/images/lobby/menu/logout.png'

/** Icons of the lobby's side menu. */
export const LOBBY_MENU = {
  about,
  logout,
}
