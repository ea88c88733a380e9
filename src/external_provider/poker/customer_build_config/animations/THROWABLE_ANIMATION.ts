import type { AnimationLoaders } from './loadAnimationDocument'

/** Animations of thrown objects, played where an object lands. The first frame is shown during the flight. */
export const THROWABLE_ANIMATION = {
  0: () => import('./throwable/throwable_0.json'),
  1: () => import('./throwable/throwable_1.json'),
  2: () => import('./throwable/throwable_2.json'),
  3: () => import('./throwable/throwable_3.json'),
  4: () => import('./throwable/throwable_4.json'),
  5: () => import('./throwable/throwable_5.json'),
  6: () => import('./throwable/throwable_6.json'),
  7: () => import('./throwable/throwable_7.json'),
  8: () => import('./throwable/throwable_8.json'),
} satisfies AnimationLoaders
