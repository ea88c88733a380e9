import allIcon from '../assets/images/lobby/lobbyCategories/allIcon.png'
import cashIcon from '../assets/images/lobby/lobbyCategories/cashIcon.png'
import checkboxActive from '../assets/images/lobby/lobbyCategories/checkbox_active.png'
import checkboxInactive from '../assets/images/lobby/lobbyCategories/checkbox_inactive.png'
import featuredIcon from '../assets/images/lobby/lobbyCategories/featuredIcon.png'
import mainCategoryActiveBg from '../assets/images/lobby/lobbyCategories/mainCategoryActiveBg.png'
import mainCategoryInactiveBg from '../assets/images/lobby/lobbyCategories/mainCategoryInactveBg.png'
import practiceIcon from '../assets/images/lobby/lobbyCategories/practiceIcon.png'
import privateIcon from '../assets/images/lobby/lobbyCategories/privatetable.png'
import specialSeriesIcon from '../assets/images/lobby/lobbyCategories/specialSeriesIcon.png'
import tournamentIcon from '../assets/images/lobby/lobbyCategories/tournamentIcon.png'

/** Images of the lobby's category bar. */
export const LOBBY_CATEGORIES = {
  cashIcon,
  tournamentIcon,
  privateIcon,
  practiceIcon,
  allIcon,
  featuredIcon,
  specialSeriesIcon,
  mainCategoryActiveBg,
  mainCategoryInactiveBg,
  checkboxActive,
  checkboxInactive,
}
