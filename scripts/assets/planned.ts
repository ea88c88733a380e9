/**
 * Lists the paths of the pictures that the app's image tables refer to, without drawing anything.
 * Two tables map a folder to its file names, written out compactly with the helpers for word
 * lists, on/off pairs and numbered names. `files` then joins root, folder and name into `.png`
 * paths, and `plannedPictures` puts both lists together.
 */
const POKER = 'src/external_provider/poker/customer_build_config/assets/images/'
/**
 * Both roots end with a slash, unlike the folders in `pictures.ts`, because `files` puts the
 * folder name directly after them.
 */
const LAUNCHER = 'src/customer_build_config/assets/images/'

/**
 * Splits at any run of whitespace, so a list may continue over several indented lines. The trim
 * prevents empty names at the start and end.
 */
const words = (text: string) => text.trim().split(/\s+/)
const pair = (names: string, on: string, off: string) => words(names).flatMap((name) => [name + on, name + off])
/**
 * Both ends are included, hence the `+ 1`: `back_card_` from 0 to 4 gives five names,
 * `back_card_0` to `back_card_4`. If `to` is below `from`, the list is empty.
 */
const numbered = (name: string, from: number, to: number) =>
  Array.from({ length: to - from + 1 }, (_, step) => `${name}${from + step}`)

/**
 * Four suits with 13 ranks each make 52 names, from `club_1` to `spade_13`.
 */
const cards = ['club', 'diamond', 'heart', 'spade'].flatMap((suit) => numbered(`${suit}_`, 1, 13))
/**
 * Creates four folders that share the one `cards` list, so changing that array would change all of
 * them. With `first` 1 they are `set_1` to `set_4`, with 0 `set_0` to `set_3`, matching the
 * folders in `pictures.ts`.
 */
const cardSets = (folder: string, first: number) =>
  Object.fromEntries(numbered(`core/${folder}/set_`, first, first + 3).map((set) => [set, cards]))

/**
 * The keys are whole folder paths, not nested levels: `core/cards` holds just `rabbit_card`, while
 * its sets are keys of their own. The `board_p_` numbers appear twice, once plain and once with
 * `_highlight`.
 */
const poker: Record<string, string[]> = {
  ...cardSets('cards', 1),
  ...cardSets('activeTable', 0),
  'core/cards': ['rabbit_card'],
  preloader: words('base_bg logo_title'),
  'lobby/header': words('left-arrow fungameChip sidebar1 headerImg'),
  lobby: ['lobby_bg'],
  'lobby/lobbyCategories': words(`cashIcon tournamentIcon privatetable practiceIcon allIcon featuredIcon
    specialSeriesIcon mainCategoryActiveBg mainCategoryInactveBg checkbox_active checkbox_inactive`),
  'lobby/lobbyTableList': words(`blind buyIn players prize prizeTour winnersTour playersEntriesTour playing joinWl
    tourney_btn_announced tourney_btn_register tourney_btn_registered tourney_btn_late tourney_btn_started
    tourney_btn_paused tourney_btn_completed tourney_btn_cancel`),
  'lobby/lobby_list': [
    ...pair('anonymous rit straddle turbo', '_active', '_inactive'),
    ...words('player_entries_icon play_arrow bgImage'),
  ],
  'lobby/filter': pair('blinds buyin feature games players status tables', '_act', '_inact'),
  'lobby/menu': words('about logout'),
  login: words('eye crossEye password user'),
  desktop: words(`bounty_bg close_white dotted_line filter_act filter_inact group_icon_completed group_icon_featured
    group_icon_late group_icon_live list_buyin list_player list_schedule list_winning lobby_deal_bg lobby_dealmaking
    lobby_filters lobby_ticket ticket_bg tourney_btn_announced tourney_btn_cancel tourney_btn_completed
    tourney_btn_paused tourney_btn_register tourney_btn_registered tourney_btn_started tourney_icon_cash
    tourney_icon_flight tourney_icon_free tourney_icon_gtd tourney_icon_headsup tourney_icon_satelite tourney_icon_sng
    tourney_icon_ticket tourney_icon_timer`),
  'desktop/settings_lobby': words('polygon selectedBlindBet unSelectedBlindBet'),
  'game/emoji/selfEmoji': numbered('emoji_', 1, 10),
  'game/emoji/throwableEmoji': numbered('emoji_', 1, 9),
  'game/popups': words(`gradient_highlight wallet_icon blind buy_in common_green_button common_grey_button close_btn
    checkbox_tick dealTick noDealTick handsRank Slider sliderChip hamburgerMenuGradientLine infoicon defaultColor
    hand_history_left_active hand_history_left_inactive hand_history_right_active hand_history_right_inactive
    handhistory_gradient`),
  'game/popups/slider': words('minus plus'),
  'game/portrait/menu': words('back_to_lobby leave_seat exit_table table_theme hand_ranking vibrate sounds'),
  'game/portrait': words(`sit_here_arrow status_bg disconnection_icon sitout_icon balance_info dealer_icon menu settings
    plus gameInfo gamestats miniDetailsLobby leaderBoard handHistory stickersIcon chatIcon advanceButtonCheck
    advanceButtonUncheck AutopostBBchecked AutopostBBunchecked`),
  game: words(`chip deal topup logo_watermark chatBackground seatPatch_extratime seatPatch_disconnect seatPatch_hs`),
  'game/show_card': ['card_show_enabled'],
  'game/avatar': numbered('avatar_', 1, 12),
  'game/theme_engine_popup': [
    ...numbered('back_card_', 0, 4),
    ...numbered('gamebg_p_', 0, 4),
    ...numbered('board_p_', 0, 4),
    ...numbered('board_p_', 0, 4).map((name) => `${name}_highlight`),
  ],
  tournament_details: [
    ...pair('main_info entries tables payouts', '_active', '_inactive'),
    ...words(`prizes search dealmaking blinds satellites info table_icon background_gradient_right
      background_gradient_left arrow_down arrow_down_lgt buyin live prize win activeUser`),
  ],
}

const launcher: Record<string, string[]> = {
  common: words('backArrow logoWithText common_bg'),
  preloader: words('preloader_pbg update_popup_bg baseLogo logo_title logoWithText eye_Close eye_open'),
  maintenance: ['orvane_maintenance'],
  authentication: words('eyeon eyeoff lock user question downArrow'),
  global_popup_container: words('green_gradient_button logout phone email settings'),
}

/**
 * For example, folder `lobby/menu` with the name `about` gives a path ending in
 * `lobby/menu/about.png`. The extension is fixed, which is why `main_bg.jpg` is added separately
 * below.
 */
const files = (root: string, folders: Record<string, string[]>) =>
  Object.entries(folders).flatMap(([folder, names]) => names.map((name) => `${root}${folder}/${name}.png`))

/** Every picture that the image tables import, so that an app with artwork still to come builds all the same. */
export const plannedPictures = [
  ...files(POKER, poker),
  ...files(LAUNCHER, launcher),
  `${LAUNCHER}preloader/main_bg.jpg`,
]
