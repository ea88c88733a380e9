import { ColorPalettes } from '#config/ColorPalettes'
import { PRELOADER_IMPORTER } from '#config/LauncherImages'
import type { BgOptions } from './LauncherEvents'
import { StaticKey } from './StaticKey'

const { text_midnightNavy } = ColorPalettes.LauncherHomeColors
const { charcoalBlack } = ColorPalettes.textColors
const { l_launcher_sb, l_launcher_bg, d_game_bg } = ColorPalettes.inAppScreenColors.referEarnColor

type BgColors = { statusBarColor: string; backgroundColor: string }
const navyColors: BgColors = { statusBarColor: text_midnightNavy, backgroundColor: text_midnightNavy }

const containerStyle = { position: 'absolute', width: '100%', height: '100%', alignItems: 'center' } as const
const logoStyle = { position: 'absolute', top: 0, height: '100%', alignItems: 'center' } as const
const sideLogoStyle = { ...logoStyle, left: '55.520833333%' } as const

/** Layout of the background behind every screen, and its colours for the launcher and for the game. */
export const BaseBgStyle = {
  p_container: containerStyle,
  l_container: containerStyle,
  d_container: containerStyle,
  p_logo: logoStyle,
  l_logo: sideLogoStyle,
  d_logo: { ...logoStyle, left: '67%', top: '26%', width: '28%' },
  p_launcher_bg: navyColors,
  p_game_bg: navyColors,
  l_launcher_bg: { statusBarColor: l_launcher_sb, backgroundColor: l_launcher_bg },
  l_game_bg: { statusBarColor: charcoalBlack, backgroundColor: d_game_bg },
  d_launcher_bg: { statusBarColor: '', backgroundColor: l_launcher_bg },
  d_game_bg: { statusBarColor: '', backgroundColor: d_game_bg },
} as const

export const preloaderBackground: BgOptions = { bg: false, logo: true, customBg: PRELOADER_IMPORTER.preloaderBG }
export const getLauncherColors = (): BgColors => BaseBgStyle[`${StaticKey.ORIENTATION_TYPE}_launcher_bg`]
export const getGameColors = (): BgColors => BaseBgStyle[`${StaticKey.ORIENTATION_TYPE}_game_bg`]
