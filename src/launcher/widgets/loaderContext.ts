import { createContext, useCallback, useContext } from 'react'
import { StaticKey } from '../core/StaticKey'

const { TOOL_TIP_POSITION } = StaticKey

export type ToolTipPosition = 'top' | 'bottom' | 'left' | 'right'
export type ToolTipIcon = 'error' | 'tick'

/** What every launcher screen may lay over itself. */
export type LoaderOperations = {
  showLoading: () => void
  hideLoading: () => void
  showToolTip: (text: string, position?: ToolTipPosition, showIcon?: boolean, iconType?: ToolTipIcon) => void
  hideToolTip: () => void
}

const nothing = () => {}
export const LoaderContext = createContext<LoaderOperations>({
  showLoading: nothing,
  hideLoading: nothing,
  showToolTip: nothing,
  hideToolTip: nothing,
})

export const useLoader = () => useContext(LoaderContext)

/** Says in the banner what went wrong; a blank text says nothing. */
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
