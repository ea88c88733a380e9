import check from './assets/images/authentication/check.png'
import downArrow from './assets/images/authentication/downArrow.png'
import eyeoff from './assets/images/authentication/eyeoff.png'
import eyeon from './assets/images/authentication/eyeon.png'
import lock from './assets/images/authentication/lock.png'
import questionMarkIcon from './assets/images/authentication/question.png'
import unCheck from './assets/images/authentication/unCheck.png'
import user from './assets/images/authentication/user.png'
import backArrow from './assets/images/common/backArrow.png'
import common_bg from './assets/images/common/common_bg.png'
import logoWithText from './assets/images/common/logoWithText.png'
import greenGradientButton from './assets/images/global_popup_container/green_gradient_button.png'
import logout from './assets/images/global_popup_container/logout.png'
import maintenance from './assets/images/maintenance/orvane_maintenance.png'
import eye_Close from './assets/images/preloader/eye_Close.png'
import eye_open from './assets/images/preloader/eye_open.png'
import logo_title from './assets/images/preloader/logo_title.png'
import preloaderBG from './assets/images/preloader/preloader_pbg.png'
import update_popup_bg from './assets/images/preloader/update_popup_bg.png'

/** No picture in this build: the place is there and stays empty. */
const none = {}

export const COMMON_IMPORTER = { bg: common_bg, logo: logoWithText, backArrow }

export const PRELOADER_IMPORTER = {
  preloaderBG,
  logo_title,
  update_popup_bg,
  eye_Close,
  eye_open,
  /** Holds its own text and fills the screen. Without it the news stands in words before the main ground. */
  maintenance,
  baseLogo: none,
  l_main_bg: common_bg,
  p_main_bg: common_bg,
  sumo_animate: none,
}

export const AUTHENTICATION_IMPORTER = {
  user,
  lock,
  password: lock,
  eyeon,
  eyeoff,
  questionMarkIcon,
  downArrow,
  alert_icon: none,
  errorAlertIcon: none,
}

export const GLOBAL_POPUP_CONTAINER = { greenGradientButton, logout }

export const OPERATIONAL_INTEGRATION_IMPORTER = { backArrow, close_white_round: none, divider: none }

export const LOGIN = { check, unCheck }
