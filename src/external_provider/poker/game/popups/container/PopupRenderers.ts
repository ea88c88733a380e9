import type { ReactNode } from 'react'
import type { TableViewProps } from '../../TableViewProps'
import type { PopupController } from './PopupController'
import type { PopupKind, PopupOf } from './popupState'

type PopupViewProps = Omit<TableViewProps, 'actions'> & { controller: PopupController }

/** Render functions for several kinds of popups. */
export type PopupRenderers<Kinds extends PopupKind> = {
  [Kind in Kinds]: (popup: PopupOf<Kind>, props: PopupViewProps) => ReactNode
}
