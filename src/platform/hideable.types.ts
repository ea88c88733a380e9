import type { ReactNode } from 'react'

export type HideableProps = { isHidden: boolean; children: ReactNode }
