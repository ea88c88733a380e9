import type { ReactNode } from 'react'
import type { ViewState } from '#shared/ViewState'

export type PreRenderedProps = {
  /** Whether the children are shown. */
  shown: ViewState<boolean>
  children: ReactNode
}
