import { createContext, useContext } from 'react'

/** False inside a table that is hidden behind another one, and in a game that is launching behind the logo. */
export const VisibilityContext = createContext(true)
export const useIsVisible = () => useContext(VisibilityContext)
