import type { ReactNode } from 'react'
import { ResponsiveHeight, ResponsiveWidth } from '#poker/core/responsive'
import { GameCommonPopup, type GameCommonPopupProps } from './GameCommonPopup'

type PopupFrameProps = Omit<GameCommonPopupProps, 'showPopUp' | 'popUpToShow' | 'popupHeight' | 'popupWidth'> & {
  /** Share of the game area, in portrait and in landscape. */
  height: readonly [portrait: number, landscape: number]
  /** Share of the game area in landscape; a phone held upright gives the whole width. */
  width?: number
  children: ReactNode
}

/** Slides a popup up over the tables; the cross and a tap beside it close it. */
export const PopupFrame = ({ height: [portrait, landscape], width = 0.6, children, ...frame }: PopupFrameProps) => (
  <GameCommonPopup
    showPopUp
    showCloseBtn
    isCloseBtnEnabled
    popupHeight={ResponsiveHeight(landscape, portrait)}
    popupWidth={ResponsiveWidth(width, 1)}
    popUpToShow={children}
    {...frame}
  />
)
