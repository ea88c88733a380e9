import type { ReactNode } from 'react'
import { ResponsiveHeight, ResponsiveWidth } from '#poker/core/responsive'
import { GameCommonPopup } from '../../popups/GameCommonPopup'

type SharedFrameProps = {
  boardId: string
  /** Share of the game area, in portrait and in landscape. */
  height: readonly [portrait: number, landscape: number]
  closeBtnWidth?: number
  closePopup: () => void
  children: ReactNode
}

/** Slides a popup up over the tables; the cross and a tap beside it close it. */
export const SharedFrame = ({ height: [portrait, landscape], children, ...frame }: SharedFrameProps) => (
  <GameCommonPopup
    showPopUp
    showCloseBtn
    isCloseBtnEnabled
    popupHeight={ResponsiveHeight(landscape, portrait)}
    popupWidth={ResponsiveWidth(0.6, 1)}
    popUpToShow={children}
    {...frame}
  />
)
