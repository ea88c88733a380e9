import { createContext, useContext } from 'react'

/** False inside a table that is hidden behind another one. */
export const VisibilityContext = createContext(true)
export const useIsVisible = () => useContext(VisibilityContext)
