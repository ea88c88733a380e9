import type { ReactNode } from 'react'

type DrawnAheadProps = { isShown: boolean; children: ReactNode }

/** Whether the player sees by now what was drawn for him. */
export const useIsShown = () => true

/** A phone draws it when it is wanted: it has nothing to wait for. */
export const DrawnAhead = ({ isShown, children }: DrawnAheadProps) => (isShown ? children : null)
