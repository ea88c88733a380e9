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

/** Placeholder for images that this build doesn't have. Views show nothing in its place. */
const noImage = {}

export const COMMON_IMPORTER = { bg: common_bg, logo: logoWithText, backArrow }

export const PRELOADER_IMPORTER = {
  preloaderBG,
  logo_title,
  update_popup_bg,
  eye_Close,
  eye_open,
  /** Full-screen image that contains the message. Without it, the maintenance screen shows text instead. */
  maintenance,
  baseLogo: noImage,
  l_main_bg: common_bg,
  p_main_bg: common_bg,
  sumo_animate: noImage,
}

export const AUTHENTICATION_IMPORTER = {
  user,
  lock,
  password: lock,
  eyeon,
  eyeoff,
  questionMarkIcon,
  downArrow,
  alert_icon: noImage,
  errorAlertIcon: noImage,
}

export const GLOBAL_POPUP_CONTAINER = { greenGradientButton, logout }

export const OPERATIONAL_INTEGRATION_IMPORTER = { backArrow, close_white_round: noImage, divider: noImage }

export const LOGIN = { check, unCheck }
