import type { ReactNode } from 'react'
import { type PhoneSizes, ResponsiveHeight, ResponsiveWidth } from '#poker/core/responsive'
import { deskShare } from './deskShare'
import { GameCommonPopup, type GameCommonPopupProps } from './GameCommonPopup'

type PopupFrameProps = Omit<GameCommonPopupProps, 'showPopUp' | 'popUpToShow' | 'popupHeight' | 'popupWidth'> & {
  /** Share of the game area. */
  height: PhoneSizes
  /** Share of the game area in landscape; a phone held upright gives the whole width. */
  width?: number
  /** Shares of the window at a desk. */
  desk: readonly [width: number, height: number]
  children: ReactNode
}

/** Slides a popup up over the tables, at a desk to the middle of the window; the cross and a tap beside it close it. */
export const PopupFrame = ({ height, width = 0.6, desk, children, ...frame }: PopupFrameProps) => (
  <GameCommonPopup
    showPopUp
    showCloseBtn
    isCloseBtnEnabled
    popupHeight={ResponsiveHeight(height.l, height.p, deskShare(desk[1]))}
    popupWidth={ResponsiveWidth(width, 1, deskShare(desk[0]))}
    popUpToShow={children}
    {...frame}
  />
)
