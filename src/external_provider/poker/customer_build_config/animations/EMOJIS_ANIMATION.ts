import type { AnimationLoaders } from './loadAnimationDocument'

/** Emoji animations, played over the seat of the player who sent the emoji. */
export const EMOJIS_ANIMATION = {
  0: () => import('./emoji/emoji_0.json'),
  1: () => import('./emoji/emoji_1.json'),
  2: () => import('./emoji/emoji_2.json'),
  3: () => import('./emoji/emoji_3.json'),
  4: () => import('./emoji/emoji_4.json'),
  5: () => import('./emoji/emoji_5.json'),
  6: () => import('./emoji/emoji_6.json'),
  7: () => import('./emoji/emoji_7.json'),
  8: () => import('./emoji/emoji_8.json'),
  9: () => import('./emoji/emoji_9.json'),
} satisfies AnimationLoaders
