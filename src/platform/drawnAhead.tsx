import type { ReactNode } from 'react'

type DrawnAheadProps = { isShown: boolean; children: ReactNode }

/** A phone draws it when it is wanted: it has nothing to wait for. */
export const DrawnAhead = ({ isShown, children }: DrawnAheadProps) => (isShown ? children : null)
