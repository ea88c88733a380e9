import type { ReactNode } from 'react'
import type { SharedPopupController } from './SharedPopupController'
import type { SharedPopupKind, SharedPopupOf } from './sharedPopups'

/** Render functions for several kinds of shared popups. */
export type SharedPopupRenderers<Kinds extends SharedPopupKind> = {
  [Kind in Kinds]: (popup: SharedPopupOf<Kind>, host: SharedPopupController) => ReactNode
}
