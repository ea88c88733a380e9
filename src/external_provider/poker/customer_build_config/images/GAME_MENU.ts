import addOn from '../assets/images/game/portrait/menu/add_on.png'
import backToLobby from '../assets/images/game/portrait/menu/back_to_lobby.png'
import exitTable from '../assets/images/game/portrait/menu/exit_table.png'
import handRanking from '../assets/images/game/portrait/menu/hand_ranking.png'
import leaveSeat from '../assets/images/game/portrait/menu/leave_seat.png'
import rebuy from '../assets/images/game/portrait/menu/rebuy.png'
import sounds from '../assets/images/game/portrait/menu/sounds.png'
import tableTheme from '../assets/images/game/portrait/menu/table_theme.png'
import vibrate from '../assets/images/game/portrait/menu/vibrate.png'

/** Icons of the table's side menu. */
export const GAME_MENU = {
  back_to_lobby: backToLobby,
  leave_seat: leaveSeat,
  exit_table: exitTable,
  table_theme: tableTheme,
  hand_ranking: handRanking,
  vibrate,
  sounds,
  rebuy,
  add_on: addOn,
}
