import baseBg from '../assets/images/preloader/base_bg.png'
import logoTitle from '../assets/images/preloader/logo_title.png'

/** Images of the splash screen and the loader. */
export const PRELOADER = {
  base_bg: baseBg,
  logo_title: logoTitle,
}
