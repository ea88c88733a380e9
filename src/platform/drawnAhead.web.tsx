import { createContext, type ReactNode, useContext } from 'react'

type DrawnAheadProps = { isShown: boolean; children: ReactNode }

const Shown = createContext(true)

/** Whether the player sees by now what was drawn for him. */
export const useIsShown = () => useContext(Shown)

/** What the player sees next is drawn before, in its place and out of sight. */
export const DrawnAhead = ({ isShown, children }: DrawnAheadProps) => (
  <Shown value={isShown}>
    <div style={{ display: 'contents', visibility: isShown ? 'inherit' : 'hidden' }}>{children}</div>
  </Shown>
)
