import baseBg from '../assets/images/preloader/base_bg.png'
import logoTitle from '../assets/images/preloader/logo_title.png'

/** Background and logo of the full-screen loaders. */
export const PRELOADER = {
  base_bg: baseBg,
  logo_title: logoTitle,
}
