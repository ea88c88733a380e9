import activeUser from '../assets/images/tournament_details/activeUser.png'
import dropDownArrow from '../assets/images/tournament_details/arrow_down.png'
import dropDownArrowWhite from '../assets/images/tournament_details/arrow_down_lgt.png'
import leftBackgroundGradient from '../assets/images/tournament_details/background_gradient_left.png'
import rightBackgroundGradient from '../assets/images/tournament_details/background_gradient_right.png'
import blindsIcon from '../assets/images/tournament_details/blinds.png'
import buyIn from '../assets/images/tournament_details/buyin.png'
import dealmaking from '../assets/images/tournament_details/dealmaking.png'
import entries from '../assets/images/tournament_details/entries_active.png'
import entriesInactive from '../assets/images/tournament_details/entries_inactive.png'
import info from '../assets/images/tournament_details/info.png'
import live from '../assets/images/tournament_details/live.png'
import mainInfo from '../assets/images/tournament_details/main_info_active.png'
import mainInfoInactive from '../assets/images/tournament_details/main_info_inactive.png'
import payouts from '../assets/images/tournament_details/payouts_active.png'
import payoutsInactive from '../assets/images/tournament_details/payouts_inactive.png'
import prize from '../assets/images/tournament_details/prize.png'
import prizes from '../assets/images/tournament_details/prizes.png'
import satellites from '../assets/images/tournament_details/satellites.png'
import search from '../assets/images/tournament_details/search.png'
import tableIcon from '../assets/images/tournament_details/table_icon.png'
import tables from '../assets/images/tournament_details/tables_active.png'
import tablesInactive from '../assets/images/tournament_details/tables_inactive.png'
import win from '../assets/images/tournament_details/win.png'

/** Icons of the tournament page. Tables use some of them, too. */
export const TOURNAMENT_DETAILS_ICONS = {
  mainInfo,
  entries,
  tables,
  prizes,
  payouts,
  search,
  dealmaking,
  mainInfoInactive,
  entriesInactive,
  tablesInactive,
  prizesInactive: prizes,
  payoutsInactive,
  blindsIcon,
  satellites,
  info,
  tableIcon,
  rightBackgroundGradient,
  leftBackgroundGradient,
  dropDownArrow,
  dropDownArrowWhite,
  buyIn,
  live,
  prize,
  win,
  activeUser,
}
