import { Activity, type ReactNode } from 'react'

type DrawnAheadProps = { isShown: boolean; children: ReactNode }

/** What the player sees next is drawn in quiet moments before; its effects wait until it is shown. */
export const DrawnAhead = ({ isShown, children }: DrawnAheadProps) => (
  <Activity mode={isShown ? 'visible' : 'hidden'}>{children}</Activity>
)
