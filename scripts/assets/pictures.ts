/*
 * Builds one table from image path to the function that draws it, which `index.ts` walks to render
 * and write the files. Each folder is a small record of bare file names that `toImagePaths` turns
 * into full paths, and the helpers for icon pairs, numbered names and card decks produce such
 * records for it. The records are spread into three groups, and `pictures` joins these. Loading
 * the module only creates the drawing functions listed here; a picture is drawn when its function
 * is called. A path that occurs twice would keep the later drawing without any error.
 */
import { avatars, rabbitHead } from './avatars'
import { cardBacks, createCardFrontDrawing, createMiniCardDrawing, createRabbitCardDrawing, SUITS } from './cards'
import { PALETTE } from './draw'
import { FELTS, createThemePreviewDrawing } from './felts'
import {
  createDimmedIconDrawing,
  GOLD,
  createIconDrawing as icon,
  ON_LIGHT,
  QUIET,
  createSmallerIconDrawing,
  type IconName,
} from './icons'
import { drawHandRankings } from './rankings'
import { createPicture, type DrawPicture } from './render'
import {
  drawLogo,
  createLogoPicture,
  drawMaintenanceScene,
  drawQuietScene,
  drawSignInScene,
  drawStartScene,
} from './scenes'
import * as surfaces from './surfaces'

/**
 * The values are functions and not finished pictures. `index.ts` calls each one without arguments
 * just before rendering, so an entry must be a function that needs none, such as
 * `surfaces.drawChip` or the result of `icon('show')`.
 */
type Drawings = Record<string, DrawPicture>

/**
 * Paths are relative, so the script has to run from the folder that contains `src`. There is no
 * slash at the end because `toImagePaths` puts one between folder and name.
 */
const LAUNCHER_FOLDER = 'src/customer_build_config/assets/images'
/**
 * Starts differently from the launcher folder, so equal names such as `preloader/logo_title` in
 * both groups stay two separate files.
 */
const POKER_FOLDER = 'src/external_provider/poker/customer_build_config/assets/images'

/** Adds the folder to the file names, and `.png` to names without an extension. */
const toImagePaths = (folder: string, drawings: Drawings): Drawings =>
  Object.fromEntries(
    Object.entries(drawings).map(([name, draw]) => [`${folder}/${name}${name.includes('.') ? '' : '.png'}`, draw]),
  )

/**
 * Names the drawings by their position in the list, counting up from `from`. With `avatar_` and 1,
 * the first drawing becomes `avatar_1` and the third `avatar_3`. The brackets around the sum
 * matter: without them the numbers would be appended as text, and the first name would be
 * `avatar_10`. Inserting a drawing in the middle of a list renumbers those after it.
 */
const toNumberedDrawings = (name: string, from: number, drawings: DrawPicture[]): Drawings =>
  Object.fromEntries(drawings.map((draw, nth) => [name + (from + nth), draw]))

/** Creates a selected and an unselected icon for each name. */
const createIconPairs = (selectedSuffix: string, unselectedSuffix: string, icons: Record<string, IconName>): Drawings =>
  Object.fromEntries(
    Object.entries(icons).flatMap(([name, drawn]) => [
      [name + selectedSuffix, icon(drawn)],
      [name + unselectedSuffix, createDimmedIconDrawing(drawn)],
    ]),
  )

/**
 * The ranks 1 to 13, since `nth` runs from 0 to 12. They become the last part of the card file
 * names, and `planned.ts` lists the same range.
 */
const RANKS = Array.from({ length: 13 }, (_, nth) => nth + 1)

/**
 * Calls `draw` at once for each suit and rank, and stores the function that it returns; the card
 * itself is drawn later. Keys join both values, so suit `heart` and rank 12 give `heart_12`. The
 * names hold no design number, which means that decks of different designs must go through
 * `toImagePaths` with different folders before they are merged, or the later deck would replace
 * the earlier one.
 */
const createDeckDrawings = (draw: (suit: (typeof SUITS)[number], rank: number) => DrawPicture): Drawings =>
  Object.fromEntries(SUITS.flatMap((suit) => RANKS.map((rank) => [`${suit}_${rank}`, draw(suit, rank)])))

/**
 * Used for `logo_title` in the preloader folders of both the launcher and the poker images. Each
 * path is rendered on its own, so a change here alters both files.
 */
const drawTitle = () => createLogoPicture(843, 141, 123)
/** Draws a smaller logo at the lower edge of its image. */
const drawSmallTitle = () => createLogoPicture(786, 138, 114, 23)

/**
 * The keys are file names, including their mixed case, as in `eye_Close`. Several files may share
 * one drawing: `preloader_pbg` and `main_bg.jpg` both use `drawStartScene`, but the first becomes
 * a `.png` path and the second keeps its own extension, so `index.ts` asks the renderer for `png`
 * once and `jpg` once. `common/logoWithText` and `preloader/logoWithText` are likewise separate
 * files with the same drawing.
 */
const launcherPictures: Drawings = {
  ...toImagePaths(`${LAUNCHER_FOLDER}/app`, {
    icon: surfaces.createAppIconDrawing(1024, 0.62, true),
    adaptive_icon: surfaces.createAppIconDrawing(1024, 0.42, false),
    splash: surfaces.createAppIconDrawing(512, 0.9, false),
    favicon: surfaces.createAppIconDrawing(64, 0.94, false),
  }),
  ...toImagePaths(`${LAUNCHER_FOLDER}/common`, {
    common_bg: drawSignInScene,
    logoWithText: drawSmallTitle,
    backArrow: surfaces.drawBackArrow,
  }),
  ...toImagePaths(`${LAUNCHER_FOLDER}/preloader`, {
    preloader_pbg: drawStartScene,
    'main_bg.jpg': drawStartScene,
    update_popup_bg: surfaces.drawPopupSheet,
    baseLogo: surfaces.createAppIconDrawing(300, 1, false),
    logo_title: drawTitle,
    logoWithText: drawSmallTitle,
    eye_open: icon('show'),
    eye_Close: icon('hide'),
  }),
  ...toImagePaths(`${LAUNCHER_FOLDER}/maintenance`, { orvane_maintenance: drawMaintenanceScene }),
  ...toImagePaths(`${LAUNCHER_FOLDER}/authentication`, {
    eyeon: icon('show'),
    eyeoff: icon('hide'),
    lock: icon('lock'),
    user: icon('user'),
    question: icon('question'),
    downArrow: surfaces.drawTooltipTip,
    check: surfaces.createCheckboxDrawing(true),
    unCheck: surfaces.createCheckboxDrawing(false, PALETTE.lilac),
  }),
  ...toImagePaths(`${LAUNCHER_FOLDER}/global_popup_container`, {
    green_gradient_button: surfaces.drawPrimaryButton,
    logout: icon('logout', undefined, 240),
    phone: icon('phone'),
    email: icon('email'),
    settings: icon('settings'),
  }),
}

/**
 * Most names here differ from the icon they show, so the left side must stay as the file name
 * while the right side may change: `rit: 'runTwice'` in `lobby_list` gives `rit_active.png` and
 * `rit_inactive.png`, both showing the `runTwice` icon. Keys such as `mainCategoryInactveBg` and
 * `tourney_icon_satelite` are spelled the same in `planned.ts`, so a renamed file has to change in
 * both places. Icon pairs are spread inside the record, or passed as the whole record for
 * `lobby/filter`, so that they get the folder too.
 */
const lobbyPictures: Drawings = {
  ...toImagePaths(`${POKER_FOLDER}/preloader`, { base_bg: drawStartScene, logo_title: drawTitle }),
  ...toImagePaths(`${POKER_FOLDER}/login`, {
    eye: icon('show'),
    crossEye: icon('hide'),
    password: icon('lock'),
    user: icon('user'),
  }),
  ...toImagePaths(`${POKER_FOLDER}/lobby`, { lobby_bg: drawQuietScene }),
  ...toImagePaths(`${POKER_FOLDER}/lobby/header`, {
    'left-arrow': icon('back'),
    fungameChip: surfaces.drawChip,
    sidebar1: icon('menu'),
    // Wrapped in an arrow function because `createPicture` is called here with finished content;
    // without the wrapper the logo would be drawn while the module loads, and the entry would hold
    // its result instead of a function. The 166.5 is half of 333, so these two numbers belong
    // together.
    headerImg: () => createPicture(333, 117, drawLogo(166.5, 29, 59)),
  }),
  ...toImagePaths(`${POKER_FOLDER}/lobby/lobbyCategories`, {
    cashIcon: createSmallerIconDrawing('cash', 43),
    tournamentIcon: createSmallerIconDrawing('tournament', 37),
    privatetable: createSmallerIconDrawing('private', 43),
    practiceIcon: createSmallerIconDrawing('practice', 43),
    allIcon: icon('all'),
    featuredIcon: icon('featured'),
    specialSeriesIcon: icon('series'),
    mainCategoryActiveBg: surfaces.drawActiveCategory,
    mainCategoryInactveBg: surfaces.drawInactiveCategory,
    checkbox_active: icon('check'),
    checkbox_inactive: icon('check', QUIET),
  }),
  ...toImagePaths(`${POKER_FOLDER}/lobby/lobbyTableList`, {
    blind: icon('blinds', ON_LIGHT),
    buyIn: createSmallerIconDrawing('buyIn', 28),
    players: createSmallerIconDrawing('players', 28),
    prize: createSmallerIconDrawing('prize', 28),
    prizeTour: createSmallerIconDrawing('prize', 28),
    winnersTour: createSmallerIconDrawing('winners', 28),
    playersEntriesTour: createSmallerIconDrawing('players', 28),
    playing: icon('playing', ON_LIGHT),
    joinWl: icon('waitList', GOLD),
    tourney_btn_announced: surfaces.createBadgeDrawing('announced'),
    tourney_btn_register: surfaces.createBadgeDrawing('register'),
    tourney_btn_registered: surfaces.createBadgeDrawing('registered'),
    tourney_btn_late: surfaces.createBadgeDrawing('late'),
    tourney_btn_started: surfaces.createBadgeDrawing('started'),
    tourney_btn_paused: surfaces.createBadgeDrawing('paused'),
    tourney_btn_completed: surfaces.createBadgeDrawing('completed'),
    tourney_btn_cancel: surfaces.createBadgeDrawing('cancel'),
  }),
  ...toImagePaths(`${POKER_FOLDER}/lobby/lobby_list`, {
    ...createIconPairs('_active', '_inactive', {
      anonymous: 'anonymous',
      rit: 'runTwice',
      straddle: 'straddle',
      turbo: 'turbo',
    }),
    player_entries_icon: createSmallerIconDrawing('players', 28),
    play_arrow: icon('play'),
    bgImage: surfaces.drawLobbyRow,
  }),
  ...toImagePaths(
    `${POKER_FOLDER}/lobby/filter`,
    createIconPairs('_act', '_inact', {
      blinds: 'blinds',
      buyin: 'buyIn',
      feature: 'featured',
      games: 'rankings',
      players: 'players',
      status: 'live',
      tables: 'table',
    }),
  ),
  ...toImagePaths(`${POKER_FOLDER}/lobby/menu`, { about: icon('lock'), logout: icon('logout') }),
  ...toImagePaths(`${POKER_FOLDER}/desktop`, {
    bounty_bg: surfaces.drawBountyBand,
    close_white: icon('close'),
    dotted_line: surfaces.drawDottedLine,
    filter_act: surfaces.createCheckboxDrawing(true),
    filter_inact: surfaces.createCheckboxDrawing(false),
    group_icon_completed: icon('tournament'),
    group_icon_featured: icon('featured'),
    group_icon_late: icon('late'),
    group_icon_live: icon('live'),
    list_buyin: icon('buyIn'),
    list_player: icon('players'),
    list_schedule: icon('schedule'),
    list_winning: icon('winners'),
    lobby_deal_bg: surfaces.drawGreyButton,
    lobby_dealmaking: icon('deal'),
    lobby_filters: icon('filter'),
    lobby_ticket: icon('ticket'),
    ticket_bg: surfaces.drawTicket,
    tourney_btn_announced: surfaces.createBadgeDrawing('announced'),
    tourney_btn_cancel: surfaces.createBadgeDrawing('cancel'),
    tourney_btn_completed: surfaces.createBadgeDrawing('completed'),
    tourney_btn_paused: surfaces.createBadgeDrawing('paused'),
    tourney_btn_register: surfaces.createBadgeDrawing('register'),
    tourney_btn_registered: surfaces.createBadgeDrawing('registered'),
    tourney_btn_started: surfaces.createBadgeDrawing('started'),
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
  ...toImagePaths(`${POKER_FOLDER}/tournament_details`, {
    ...createIconPairs('_active', '_inactive', {
      main_info: 'details',
      entries: 'players',
      tables: 'table',
      payouts: 'payouts',
    }),
    prizes: icon('prize'),
    search: icon('search'),
    dealmaking: icon('deal'),
    blinds: icon('blinds'),
    satellites: icon('satellite'),
    info: icon('info'),
    table_icon: icon('table'),
    background_gradient_right: surfaces.drawFadeFromRight,
    background_gradient_left: surfaces.drawFadeFromLeft,
    arrow_down: icon('down', QUIET),
    arrow_down_lgt: icon('down'),
    buyin: icon('buyIn'),
    live: icon('live'),
    prize: icon('prize'),
    win: icon('winners'),
    activeUser: icon('activeUser'),
  }),
}

/**
 * Each of the four designs fills two folders, and these count differently: card fronts start at
 * `set_1`, mini cards at `set_0`. Design 2 therefore goes to `core/cards/set_3` and
 * `core/activeTable/set_2`. The `flatMap` yields a list of eight records, which `Object.assign`
 * merges into one; spreading the list straight into the object would give the keys 0 to 7 instead
 * of paths. The numbered names also differ in their start: card backs begin at 0, avatars at 1,
 * and the `board_p_` highlights use the position in `FELTS`, so the order of those lists decides
 * which file gets which drawing.
 */
const tablePictures: Drawings = {
  ...toImagePaths(`${POKER_FOLDER}/core/cards`, { rabbit_card: createRabbitCardDrawing(rabbitHead) }),
  ...Object.assign(
    {},
    ...[0, 1, 2, 3].flatMap((design) => [
      toImagePaths(
        `${POKER_FOLDER}/core/cards/set_${design + 1}`,
        createDeckDrawings((suit, rank) => createCardFrontDrawing(design, suit, rank)),
      ),
      toImagePaths(
        `${POKER_FOLDER}/core/activeTable/set_${design}`,
        createDeckDrawings((suit, rank) => createMiniCardDrawing(design, suit, rank)),
      ),
    ]),
  ),
  ...toImagePaths(`${POKER_FOLDER}/game/theme_engine_popup`, {
    ...toNumberedDrawings('back_card_', 0, cardBacks),
    ...Object.fromEntries(
      FELTS.map((felt, design) => [`board_p_${design}_highlight`, createThemePreviewDrawing(felt)]),
    ),
  }),
  ...toImagePaths(`${POKER_FOLDER}/game/avatar`, toNumberedDrawings('avatar_', 1, avatars)),
  ...toImagePaths(`${POKER_FOLDER}/game`, {
    chip: surfaces.drawChip,
    deal: surfaces.createRoundIconDrawing('deal'),
    topup: surfaces.drawTopUpButton,
    logo_watermark: surfaces.drawWatermark,
    chatBackground: surfaces.drawSpeechBubble,
    seatPatch_extratime: surfaces.createSeatLabelDrawing(PALETTE.lilac, '#3D1A57'),
    seatPatch_disconnect: surfaces.createSeatLabelDrawing('#8A8296', '#26232E'),
    seatPatch_hs: surfaces.createSeatLabelDrawing(PALETTE.outline, '#1F162C'),
  }),
  ...toImagePaths(`${POKER_FOLDER}/game/show_card`, { card_show_enabled: surfaces.createRoundIconDrawing('showCard') }),
  ...toImagePaths(`${POKER_FOLDER}/game/portrait`, {
    sit_here_arrow: icon('sitHere'),
    sitout_icon: icon('sitOut'),
    disconnection_icon: icon('disconnected'),
    balance_info: surfaces.drawNamePlate,
    status_bg: surfaces.drawHandStrengthLabel,
    dealer_icon: surfaces.drawDealerButton,
    menu: surfaces.createTableButtonDrawing('menu'),
    settings: surfaces.createTableButtonDrawing('settings'),
    gameInfo: surfaces.createTableButtonDrawing('info'),
    gamestats: surfaces.createTableButtonDrawing('stats'),
    miniDetailsLobby: surfaces.createTableButtonDrawing('details'),
    leaderBoard: surfaces.createTableButtonDrawing('leaders'),
    handHistory: surfaces.createTableButtonDrawing('history'),
    stickersIcon: surfaces.createTableButtonDrawing('stickers'),
    chatIcon: surfaces.createTableButtonDrawing('chat'),
    plus: surfaces.drawAddTableTile,
    advanceButtonCheck: surfaces.createPreActionDrawing(true),
    advanceButtonUncheck: surfaces.createPreActionDrawing(false),
    AutopostBBchecked: surfaces.drawCheckedFooter,
    AutopostBBunchecked: surfaces.drawUncheckedFooter,
  }),
  ...toImagePaths(`${POKER_FOLDER}/game/portrait/menu`, {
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
  ...toImagePaths(`${POKER_FOLDER}/game/popups`, {
    gradient_highlight: surfaces.drawBalanceGlow,
    wallet_icon: icon('wallet'),
    blind: icon('blinds'),
    buy_in: icon('buyIn'),
    upArrow: icon('up', GOLD),
    prizeWinIcon: icon('tournament', GOLD),
    common_green_button: surfaces.drawPrimaryButton,
    common_grey_button: surfaces.drawGreyButton,
    close_btn: icon('close'),
    checkbox_tick: icon('check'),
    dealTick: surfaces.drawYesMark,
    noDealTick: surfaces.drawNoMark,
    handsRank: drawHandRankings,
    Slider: surfaces.drawSliderFill,
    sliderChip: surfaces.drawSliderKnob,
    hamburgerMenuGradientLine: surfaces.drawHairline,
    infoicon: icon('info', ON_LIGHT),
    defaultColor: surfaces.drawNoColourMark,
    hand_history_left_active: icon('backward'),
    hand_history_left_inactive: createDimmedIconDrawing('backward'),
    hand_history_right_active: icon('forward'),
    hand_history_right_inactive: createDimmedIconDrawing('forward'),
    handhistory_gradient: surfaces.drawRoundHeader,
  }),
  ...toImagePaths(`${POKER_FOLDER}/game/popups/slider`, {
    minus: surfaces.createSliderStepDrawing('minus'),
    plus: surfaces.createSliderStepDrawing('plus'),
  }),
  ...toImagePaths(`${POKER_FOLDER}/desktop/layouts`, {
    layouts: surfaces.createTableButtonDrawing('layouts'),
    tile: icon('tiled'),
    fullSize: icon('fullSize'),
    standard: icon('standardSize'),
    cascade: icon('cascaded'),
  }),
  ...toImagePaths(`${POKER_FOLDER}/desktop/settings_lobby`, {
    polygon: surfaces.drawDownTriangle,
    selectedBlindBet: surfaces.createRadioButtonDrawing(true),
    unSelectedBlindBet: surfaces.createRadioButtonDrawing(false),
  }),
}

/** All images by file name. */
export const pictures: Drawings = { ...launcherPictures, ...lobbyPictures, ...tablePictures }
