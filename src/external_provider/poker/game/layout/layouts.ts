import { StaticKey } from '#poker/core/StaticKey'
import { desktopLayout } from './desktopLayout'
import { landscapeLayout } from './landscapeLayout'
import type { TableLayout } from './TableLayout'
import { portraitLayout } from './portraitLayout'

/** The layouts for portrait, landscape and desktop, by the prefix of their styles in the style sheets. */
const layouts: Record<typeof StaticKey.ORIENTATION_TYPE, TableLayout> = {
  p: portraitLayout,
  l: landscapeLayout,
  d: desktopLayout,
}

/** Returns the layout for the current orientation. */
export const getTableLayout = () => layouts[StaticKey.ORIENTATION_TYPE]
