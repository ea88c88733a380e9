import { avatars, rabbitHead } from './avatars'
import { cardBack, cardFront, miniCardPicture, rabbitCard, SUITS } from './cards'
import { INK } from './draw'
import { FELTS, preview } from './felts'
import { dimIcon, GOLD, iconPicture as icon, ON_TINT, QUIET, smallerIcon, type IconName } from './icons'
import { handRankings } from './rankings'
import { picture, type Picture } from './render'
import { logo, logoPicture, maintenanceScene, quietScene, signInScene, startScene } from './scenes'
import * as face from './surfaces'

type Drawings = Record<string, () => Picture>

const LAUNCHER = 'src/customer_build_config/assets/images'
const POKER = 'src/external_provider/poker/customer_build_config/assets/images'

/** Names come without their ending when the file is a PNG. */
const inFolder = (folder: string, drawings: Drawings): Drawings =>
  Object.fromEntries(
    Object.entries(drawings).map(([name, draw]) => [`${folder}/${name}${name.includes('.') ? '' : '.png'}`, draw]),
  )

const numbered = (name: string, from: number, drawings: (() => Picture)[]): Drawings =>
  Object.fromEntries(drawings.map((draw, nth) => [name + (from + nth), draw]))

/** A chosen and an unchosen icon for each name. */
const pairs = (on: string, off: string, icons: Record<string, IconName>): Drawings =>
  Object.fromEntries(
    Object.entries(icons).flatMap(([name, drawn]) => [
      [name + on, icon(drawn)],
      [name + off, dimIcon(drawn)],
    ]),
  )

const RANKS = Array.from({ length: 13 }, (_, nth) => nth + 1)

const deck = (draw: (suit: (typeof SUITS)[number], rank: number) => () => Picture): Drawings =>
  Object.fromEntries(SUITS.flatMap((suit) => RANKS.map((rank) => [`${suit}_${rank}`, draw(suit, rank)])))

const title = () => logoPicture(843, 141, 123)
/** Stands as low as its box at the start allows. */
const smallTitle = () => logoPicture(786, 138, 114, 23)

const launcher: Drawings = {
  ...inFolder(`${LAUNCHER}/app`, {
    icon: face.appIcon(1024, 0.62, true),
    adaptive_icon: face.appIcon(1024, 0.42, false),
    splash: face.appIcon(512, 0.9, false),
    favicon: face.appIcon(64, 0.94, false),
  }),
  ...inFolder(`${LAUNCHER}/common`, { common_bg: signInScene, logoWithText: smallTitle, backArrow: face.backArrow }),
  ...inFolder(`${LAUNCHER}/preloader`, {
    preloader_pbg: startScene,
    'main_bg.jpg': startScene,
    update_popup_bg: face.sheet,
    baseLogo: face.appIcon(300, 1, false),
    logo_title: title,
    logoWithText: smallTitle,
    eye_open: icon('show'),
    eye_Close: icon('hide'),
  }),
  ...inFolder(`${LAUNCHER}/maintenance`, { orvane_maintenance: maintenanceScene }),
  ...inFolder(`${LAUNCHER}/authentication`, {
    eyeon: icon('show'),
    eyeoff: icon('hide'),
    lock: icon('lock'),
    user: icon('user'),
    question: icon('question'),
    downArrow: face.bubbleTip,
    check: face.checkBox(true),
    unCheck: face.checkBox(false, INK.lilac),
  }),
  ...inFolder(`${LAUNCHER}/global_popup_container`, {
    green_gradient_button: face.goButton,
    logout: icon('logout', undefined, 240),
    phone: icon('phone'),
    email: icon('email'),
    settings: icon('settings'),
  }),
}

const lobby: Drawings = {
  ...inFolder(`${POKER}/preloader`, { base_bg: startScene, logo_title: title }),
  ...inFolder(`${POKER}/login`, { eye: icon('show'), crossEye: icon('hide'), password: icon('lock'), user: icon('user') }),
  ...inFolder(`${POKER}/lobby`, { lobby_bg: quietScene }),
  ...inFolder(`${POKER}/lobby/header`, {
    'left-arrow': icon('back'),
    fungameChip: face.chip,
    sidebar1: icon('menu'),
    headerImg: () => picture(333, 117, logo(166.5, 29, 59)),
  }),
  ...inFolder(`${POKER}/lobby/lobbyCategories`, {
    cashIcon: smallerIcon('cash', 43),
    tournamentIcon: smallerIcon('tournament', 37),
    privatetable: smallerIcon('private', 43),
    practiceIcon: smallerIcon('practice', 43),
    allIcon: icon('all'),
    featuredIcon: icon('featured'),
    specialSeriesIcon: icon('series'),
    mainCategoryActiveBg: face.mainCategoryActive,
    mainCategoryInactveBg: face.mainCategoryInactive,
    checkbox_active: icon('check'),
    checkbox_inactive: icon('check', QUIET),
  }),
  ...inFolder(`${POKER}/lobby/lobbyTableList`, {
    blind: icon('blinds', ON_TINT),
    buyIn: smallerIcon('buyIn', 28),
    players: smallerIcon('players', 28),
    prize: smallerIcon('prize', 28),
    prizeTour: smallerIcon('prize', 28),
    winnersTour: smallerIcon('winners', 28),
    playersEntriesTour: smallerIcon('players', 28),
    playing: icon('playing', ON_TINT),
    joinWl: icon('waitList', GOLD),
    tourney_btn_announced: face.badge('announced'),
    tourney_btn_register: face.badge('register'),
    tourney_btn_registered: face.badge('registered'),
    tourney_btn_late: face.badge('late'),
    tourney_btn_started: face.badge('started'),
    tourney_btn_paused: face.badge('paused'),
    tourney_btn_completed: face.badge('completed'),
    tourney_btn_cancel: face.badge('cancel'),
  }),
  ...inFolder(`${POKER}/lobby/lobby_list`, {
    ...pairs('_active', '_inactive', { anonymous: 'anonymous', rit: 'runTwice', straddle: 'straddle', turbo: 'turbo' }),
    player_entries_icon: smallerIcon('players', 28),
    play_arrow: icon('play'),
    bgImage: face.lobbyRow,
  }),
  ...inFolder(
    `${POKER}/lobby/filter`,
    pairs('_act', '_inact', {
      blinds: 'blinds',
      buyin: 'buyIn',
      feature: 'featured',
      games: 'rankings',
      players: 'players',
      status: 'live',
      tables: 'table',
    }),
  ),
  ...inFolder(`${POKER}/lobby/menu`, { about: icon('lock'), logout: icon('logout') }),
  ...inFolder(`${POKER}/desktop`, {
    bounty_bg: face.bounty,
    close_white: icon('close'),
    dotted_line: face.dottedLine,
    filter_act: face.checkBox(true),
    filter_inact: face.checkBox(false),
    group_icon_completed: icon('tournament'),
    group_icon_featured: icon('featured'),
    group_icon_late: icon('late'),
    group_icon_live: icon('live'),
    list_buyin: icon('buyIn'),
    list_player: icon('players'),
    list_schedule: icon('schedule'),
    list_winning: icon('winners'),
    lobby_deal_bg: face.greyButton,
    lobby_dealmaking: icon('deal'),
    lobby_filters: icon('filter'),
    lobby_ticket: icon('ticket'),
    ticket_bg: face.ticket,
    tourney_btn_announced: face.badge('announced'),
    tourney_btn_cancel: face.badge('cancel'),
    tourney_btn_completed: face.badge('completed'),
    tourney_btn_paused: face.badge('paused'),
    tourney_btn_register: face.badge('register'),
    tourney_btn_registered: face.badge('registered'),
    tourney_btn_started: face.badge('started'),
    tourney_icon_cash: icon('cash'),
    tourney_icon_flight: icon('flight'),
    tourney_icon_free: icon('free'),
    tourney_icon_gtd: icon('guaranteed'),
    tourney_icon_headsup: icon('headsUp'),
    tourney_icon_satelite: icon('satellite'),
    tourney_icon_sng: icon('sitAndGo'),
    tourney_icon_ticket: icon('ticket'),
    tourney_icon_timer: icon('timeBank'),
  }),
  ...inFolder(`${POKER}/tournament_details`, {
    ...pairs('_active', '_inactive', { main_info: 'details', entries: 'players', tables: 'table', payouts: 'payouts' }),
    prizes: icon('prize'),
    search: icon('search'),
    dealmaking: icon('deal'),
    blinds: icon('blinds'),
    satellites: icon('satellite'),
    info: icon('info'),
    table_icon: icon('table'),
    background_gradient_right: face.fadeFromRight,
    background_gradient_left: face.fadeFromLeft,
    arrow_down: icon('down', QUIET),
    arrow_down_lgt: icon('down'),
    buyin: icon('buyIn'),
    live: icon('live'),
    prize: icon('prize'),
    win: icon('winners'),
    activeUser: icon('activeUser'),
  }),
}

const table: Drawings = {
  ...inFolder(`${POKER}/core/cards`, { rabbit_card: rabbitCard(rabbitHead) }),
  ...Object.assign(
    {},
    ...[0, 1, 2, 3].flatMap((design) => [
      inFolder(`${POKER}/core/cards/set_${design + 1}`, deck((suit, rank) => cardFront(design, suit, rank))),
      inFolder(`${POKER}/core/activeTable/set_${design}`, deck((suit, rank) => miniCardPicture(design, suit, rank))),
    ]),
  ),
  ...inFolder(`${POKER}/game/theme_engine_popup`, {
    ...numbered('back_card_', 0, [0, 1, 2, 3, 4].map(cardBack)),
    ...Object.fromEntries(FELTS.map((felt, design) => [`board_p_${design}_highlight`, preview(felt)])),
  }),
  ...inFolder(`${POKER}/game/avatar`, numbered('avatar_', 1, avatars)),
  ...inFolder(`${POKER}/game`, {
    chip: face.chip,
    deal: face.roundIcon('deal'),
    topup: face.topUp,
    logo_watermark: face.watermark,
    chatBackground: face.speech,
    seatPatch_extratime: face.seatNote(INK.lilac, '#3D1A57'),
    seatPatch_disconnect: face.seatNote('#8A8296', '#26232E'),
    seatPatch_hs: face.seatNote(INK.outline, '#1F162C'),
  }),
  ...inFolder(`${POKER}/game/show_card`, { card_show_enabled: face.roundIcon('showCard') }),
  ...inFolder(`${POKER}/game/portrait`, {
    sit_here_arrow: icon('sitHere'),
    sitout_icon: icon('sitOut'),
    disconnection_icon: icon('disconnected'),
    balance_info: face.namePlate,
    status_bg: face.strengthLabel,
    dealer_icon: face.dealerButton,
    menu: face.tile('menu'),
    settings: face.tile('settings'),
    gameInfo: face.tile('info'),
    gamestats: face.tile('stats'),
    miniDetailsLobby: face.tile('details'),
    leaderBoard: face.tile('leaders'),
    handHistory: face.tile('history'),
    stickersIcon: face.tile('stickers'),
    chatIcon: face.tile('chat'),
    plus: face.addTableTile,
    advanceButtonCheck: face.advance(true),
    advanceButtonUncheck: face.advance(false),
    AutopostBBchecked: face.footerChecked,
    AutopostBBunchecked: face.footerUnchecked,
  }),
  ...inFolder(`${POKER}/game/portrait/menu`, {
    back_to_lobby: icon('lobby'),
    leave_seat: icon('leaveSeat'),
    rebuy: icon('buyIn'),
    add_on: icon('topUp'),
    exit_table: icon('exitTable'),
    table_theme: icon('themes'),
    hand_ranking: icon('rankings'),
    vibrate: icon('vibrate'),
    sounds: icon('sound'),
  }),
  ...inFolder(`${POKER}/game/popups`, {
    gradient_highlight: face.balanceLight,
    wallet_icon: icon('wallet'),
    blind: icon('blinds'),
    buy_in: icon('buyIn'),
    upArrow: icon('up', GOLD),
    prizeWinIcon: icon('tournament', GOLD),
    common_green_button: face.goButton,
    common_grey_button: face.greyButton,
    close_btn: icon('close'),
    checkbox_tick: icon('check'),
    dealTick: face.yes,
    noDealTick: face.no,
    handsRank: handRankings,
    Slider: face.slideFill,
    sliderChip: face.slideKnob,
    hamburgerMenuGradientLine: face.hairline,
    infoicon: icon('info', ON_TINT),
    defaultColor: face.noColour,
    hand_history_left_active: icon('backward'),
    hand_history_left_inactive: dimIcon('backward'),
    hand_history_right_active: icon('forward'),
    hand_history_right_inactive: dimIcon('forward'),
    handhistory_gradient: face.roundHeader,
  }),
  ...inFolder(`${POKER}/game/popups/slider`, { minus: face.slideStep('minus'), plus: face.slideStep('plus') }),
  ...inFolder(`${POKER}/desktop/layouts`, {
    layouts: face.tile('layouts'),
    tile: icon('tiled'),
    fullSize: icon('fullSize'),
    standard: icon('standardSize'),
    cascade: icon('cascaded'),
  }),
  ...inFolder(`${POKER}/desktop/settings_lobby`, {
    polygon: face.polygon,
    selectedBlindBet: face.choice(true),
    unSelectedBlindBet: face.choice(false),
  }),
}

/** Every picture by its file. */
export const pictures: Drawings = { ...launcher, ...lobby, ...table }
