import type { ReactNode } from 'react'
import type { ViewState } from '#shared/ViewState'

export type PreRenderedProps = { shown: ViewState<boolean>; children: ReactNode }
