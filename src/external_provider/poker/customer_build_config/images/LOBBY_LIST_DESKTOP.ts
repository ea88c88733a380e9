import bountyBg from '../assets/images/desktop/bounty_bg.png'
import closeWhite from '../assets/images/desktop/close_white.png'
import dottedLine from '../assets/images/desktop/dotted_line.png'
import filterAct from '../assets/images/desktop/filter_act.png'
import filterInact from '../assets/images/desktop/filter_inact.png'
import groupIconCompleted from '../assets/images/desktop/group_icon_completed.png'
import groupIconFeatured from '../assets/images/desktop/group_icon_featured.png'
import groupIconLate from '../assets/images/desktop/group_icon_late.png'
import groupIconLive from '../assets/images/desktop/group_icon_live.png'
import listBuyin from '../assets/images/desktop/list_buyin.png'
import listPlayer from '../assets/images/desktop/list_player.png'
import listSchedule from '../assets/images/desktop/list_schedule.png'
import listWinning from '../assets/images/desktop/list_winning.png'
import lobbyDealBg from '../assets/images/desktop/lobby_deal_bg.png'
import lobbyDealmaking from '../assets/images/desktop/lobby_dealmaking.png'
import lobbyFilters from '../assets/images/desktop/lobby_filters.png'
import lobbyTicket from '../assets/images/desktop/lobby_ticket.png'
import ticketBg from '../assets/images/desktop/ticket_bg.png'
import tourneyBtnAnnounced from '../assets/images/desktop/tourney_btn_announced.png'
import tourneyBtnCancel from '../assets/images/desktop/tourney_btn_cancel.png'
import tourneyBtnCompleted from '../assets/images/desktop/tourney_btn_completed.png'
import tourneyBtnPaused from '../assets/images/desktop/tourney_btn_paused.png'
import tourneyBtnRegister from '../assets/images/desktop/tourney_btn_register.png'
import tourneyBtnRegistered from '../assets/images/desktop/tourney_btn_registered.png'
import tourneyBtnStarted from '../assets/images/desktop/tourney_btn_started.png'
import tourneyIconCash from '../assets/images/desktop/tourney_icon_cash.png'
import tourneyIconFlight from '../assets/images/desktop/tourney_icon_flight.png'
import tourneyIconFree from '../assets/images/desktop/tourney_icon_free.png'
import tourneyIconGtd from '../assets/images/desktop/tourney_icon_gtd.png'
import tourneyIconHeadsup from '../assets/images/desktop/tourney_icon_headsup.png'
import tourneyIconSatelite from '../assets/images/desktop/tourney_icon_satelite.png'
import tourneyIconSng from '../assets/images/desktop/tourney_icon_sng.png'
import tourneyIconTicket from '../assets/images/desktop/tourney_icon_ticket.png'
import tourneyIconTimer from '../assets/images/desktop/tourney_icon_timer.png'

/** Images for tournaments, tickets, filters, group headers and popups. Despite the name, phones use them too. */
export const LOBBY_LIST_DESKTOP = {
  bounty_bg: bountyBg,
  close_white: closeWhite,
  dotted_line: dottedLine,
  filter_act: filterAct,
  filter_inact: filterInact,
  group_icon_completed: groupIconCompleted,
  group_icon_featured: groupIconFeatured,
  group_icon_late: groupIconLate,
  group_icon_live: groupIconLive,
  list_buyin: listBuyin,
  list_player: listPlayer,
  list_schedule: listSchedule,
  list_winning: listWinning,
  lobby_deal_bg: lobbyDealBg,
  lobby_dealmaking: lobbyDealmaking,
  lobby_filters: lobbyFilters,
  lobby_ticket: lobbyTicket,
  ticket_bg: ticketBg,
  tourney_btn_announced: tourneyBtnAnnounced,
  tourney_btn_cancel: tourneyBtnCancel,
  tourney_btn_completed: tourneyBtnCompleted,
  tourney_btn_paused: tourneyBtnPaused,
  tourney_btn_register: tourneyBtnRegister,
  tourney_btn_registered: tourneyBtnRegistered,
  tourney_btn_started: tourneyBtnStarted,
  tourney_icon_cash: tourneyIconCash,
  tourney_icon_flight: tourneyIconFlight,
  tourney_icon_free: tourneyIconFree,
  tourney_icon_gtd: tourneyIconGtd,
  tourney_icon_headsup: tourneyIconHeadsup,
  tourney_icon_satelite: tourneyIconSatelite,
  tourney_icon_sng: tourneyIconSng,
  tourney_icon_ticket: tourneyIconTicket,
  tourney_icon_timer: tourneyIconTimer,
}
