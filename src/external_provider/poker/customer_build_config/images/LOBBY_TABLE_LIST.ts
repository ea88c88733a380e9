import blindIcon from '../assets/images/lobby/lobbyTableList/blind.png'
import buyinIcon from '../assets/images/lobby/lobbyTableList/buyIn.png'
import joinWl from '../assets/images/lobby/lobbyTableList/joinWl.png'
import playersIcon from '../assets/images/lobby/lobbyTableList/players.png'
import playersIconTour from '../assets/images/lobby/lobbyTableList/playersEntriesTour.png'
import playing from '../assets/images/lobby/lobbyTableList/playing.png'
import prizeIcon from '../assets/images/lobby/lobbyTableList/prize.png'
import prizeIconTour from '../assets/images/lobby/lobbyTableList/prizeTour.png'
import announced from '../assets/images/lobby/lobbyTableList/tourney_btn_announced.png'
import cancel from '../assets/images/lobby/lobbyTableList/tourney_btn_cancel.png'
import completed from '../assets/images/lobby/lobbyTableList/tourney_btn_completed.png'
import lateRegistration from '../assets/images/lobby/lobbyTableList/tourney_btn_late.png'
import paused from '../assets/images/lobby/lobbyTableList/tourney_btn_paused.png'
import register from '../assets/images/lobby/lobbyTableList/tourney_btn_register.png'
import registered from '../assets/images/lobby/lobbyTableList/tourney_btn_registered.png'
import started from '../assets/images/lobby/lobbyTableList/tourney_btn_started.png'
import winnerIconTour from '../assets/images/lobby/lobbyTableList/winnersTour.png'
import anonymousActive from '../assets/images/lobby/lobby_list/anonymous_active.png'
import anonymousInActive from '../assets/images/lobby/lobby_list/anonymous_inactive.png'
import bgImage from '../assets/images/lobby/lobby_list/bgImage.png'
import playArrow from '../assets/images/lobby/lobby_list/play_arrow.png'
import playersEntriesIcon from '../assets/images/lobby/lobby_list/player_entries_icon.png'
import ritActive from '../assets/images/lobby/lobby_list/rit_active.png'
import ritInActive from '../assets/images/lobby/lobby_list/rit_inactive.png'
import straddleActive from '../assets/images/lobby/lobby_list/straddle_active.png'
import straddleInActive from '../assets/images/lobby/lobby_list/straddle_inactive.png'
import turboActive from '../assets/images/lobby/lobby_list/turbo_active.png'
import turboInActive from '../assets/images/lobby/lobby_list/turbo_inactive.png'

/** Images for the rows of tables and tournaments. */
export const LOBBY_TABLE_LIST = {
  blindIcon,
  buyinIcon,
  playersIcon,
  prizeIcon,
  prizeIconTour,
  winnerIconTour,
  playersIconTour,
  anonymousActive,
  anonymousInActive,
  ritActive,
  ritInActive,
  straddleActive,
  straddleInActive,
  turboActive,
  turboInActive,
  playersEntriesIcon,
  play_arrow: playArrow,
  playing,
  joinWl,
  bgImage,
  announced,
  register,
  registered,
  lateRegistration,
  started,
  paused,
  completed,
  cancel,
}
