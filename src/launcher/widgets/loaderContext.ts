import { createContext, useCallback, useContext } from 'react'
import { StaticKey } from '../core/StaticKey'

const { TOOL_TIP_POSITION } = StaticKey

export type ToolTipPosition = 'top' | 'bottom' | 'left' | 'right'
export type ToolTipIcon = 'error' | 'tick'

/** Overlays that every launcher screen can show. */
export type LoaderOperations = {
  showLoading: () => void
  hideLoading: () => void
  showToolTip: (text: string, position?: ToolTipPosition, showIcon?: boolean, iconType?: ToolTipIcon) => void
  hideToolTip: () => void
}

const doNothing = () => {}
export const LoaderContext = createContext<LoaderOperations>({
  showLoading: doNothing,
  hideLoading: doNothing,
  showToolTip: doNothing,
  hideToolTip: doNothing,
})

export const useLoader = () => useContext(LoaderContext)

/** Returns a function that shows an error in the banner; it ignores blank text. */
export function useAuthErrorTooltip(position: ToolTipPosition = TOOL_TIP_POSITION.top) {
  const { showToolTip } = useLoader()
  const showAuthErrorTooltip = useCallback(
    (text: string) => {
      const message = text.trim()
      if (message) showToolTip(message, position, true, TOOL_TIP_POSITION.error)
    },
    [showToolTip, position],
  )
  return { showAuthErrorTooltip }
}
