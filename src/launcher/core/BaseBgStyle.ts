import { ColorPalettes } from '#config/ColorPalettes'
import { PRELOADER_IMPORTER } from '#config/LauncherImages'
import type { BgOptions } from './launcherBus'
import { StaticKey } from './StaticKey'

const { text_midnightNavy } = ColorPalettes.LauncherHomeColors
const { charcoalBlack } = ColorPalettes.textColors
const { l_launcher_sb, l_launcher_bg, d_game_bg } = ColorPalettes.inAppScreenColors.referEarnColor

type BgColors = { statusBarColor: string; backgroundColor: string }
const navy: BgColors = { statusBarColor: text_midnightNavy, backgroundColor: text_midnightNavy }

const container = { position: 'absolute', width: '100%', height: '100%', alignItems: 'center' } as const
const logo = { position: 'absolute', top: 0, height: '100%', alignItems: 'center' } as const
const sideLogo = { ...logo, left: '55.520833333%' } as const

/** The layer under every screen: its frame, and the colours of strip and ground while launcher or game is in front. */
export const BaseBgStyle = {
  p_container: container,
  l_container: container,
  d_container: container,
  p_logo: logo,
  l_logo: sideLogo,
  d_logo: { ...logo, left: '67%', top: '26%', width: '28%' },
  p_launcher_bg: navy,
  p_game_bg: navy,
  l_launcher_bg: { statusBarColor: l_launcher_sb, backgroundColor: l_launcher_bg },
  l_game_bg: { statusBarColor: charcoalBlack, backgroundColor: d_game_bg },
  d_launcher_bg: { statusBarColor: '', backgroundColor: l_launcher_bg },
  d_game_bg: { statusBarColor: '', backgroundColor: d_game_bg },
} as const

export const startBg: BgOptions = { bg: false, logo: true, customBg: PRELOADER_IMPORTER.preloaderBG }
export const launcherBg = (): BgColors => BaseBgStyle[`${StaticKey.ORIENTATION_TYPE}_launcher_bg`]
export const gameBg = (): BgColors => BaseBgStyle[`${StaticKey.ORIENTATION_TYPE}_game_bg`]
