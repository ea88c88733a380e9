import { StaticKey } from '#poker/core/StaticKey'
import { desk } from './deskRing'
import { landscape } from './landscapeRing'
import type { TableLayout } from './TableLayout'
import { upright } from './upright'

/** A further layout is one more entry, and its own entries in the style sheets of this folder. */
const layouts: Record<typeof StaticKey.ORIENTATION_TYPE, TableLayout> = { p: upright, l: landscape, d: desk }

/** The layout on screen. */
export const tableLayout = () => layouts[StaticKey.ORIENTATION_TYPE]
