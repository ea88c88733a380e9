import type { AnimationLoaders } from '../animations/loadAnimationDocument'

/** Backgrounds behind the tables, as single-frame animations. */
export const GAMES_BACKGROUND = {
  0: () => import('../animations/gamebg_p_0.json'),
  1: () => import('../animations/gamebg_p_1.json'),
  2: () => import('../animations/gamebg_p_2.json'),
  3: () => import('../animations/gamebg_p_3.json'),
  4: () => import('../animations/gamebg_p_4.json'),
} satisfies AnimationLoaders
