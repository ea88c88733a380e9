import { createContext, useContext } from 'react'

/** False for all that lies on a table behind the one in front. */
export const Sight = createContext(true)
export const useIsInSight = () => useContext(Sight)
