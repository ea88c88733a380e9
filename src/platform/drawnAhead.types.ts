import type { ReactNode } from 'react'
import type { ViewState } from '#shared/ViewState'

export type DrawnAheadProps = { shown: ViewState<boolean>; children: ReactNode }
