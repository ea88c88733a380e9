import type { ReactNode } from 'react'
import type { SharedPopupController } from './SharedPopupController'
import type { SharedKind, SharedPopupOf } from './sharedPopups'

/** Draws the shared popups of some kinds. */
export type SharedViews<Kinds extends SharedKind> = {
  [Kind in Kinds]: (popup: SharedPopupOf<Kind>, host: SharedPopupController) => ReactNode
}
