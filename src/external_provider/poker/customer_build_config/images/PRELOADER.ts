import baseBg from '../assets/images/preloader/base_bg.png'
import logoTitle from '../assets/images/preloader/logo_title.png'

/** Start of the poker layer and its loader. */
export const PRELOADER = {
  base_bg: baseBg,
  logo_title: logoTitle,
}
