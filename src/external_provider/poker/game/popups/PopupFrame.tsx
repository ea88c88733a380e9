import type { ReactNode } from 'react'
import { type OrientationSizes, ResponsiveHeight, ResponsiveWidth } from '#poker/core/responsive'
import { getDesktopPopupFraction } from './getDesktopPopupFraction'
import { GameCommonPopup, type GameCommonPopupProps } from './GameCommonPopup'

type PopupFrameProps = Omit<GameCommonPopupProps, 'showPopUp' | 'popUpToShow' | 'popupHeight' | 'popupWidth'> & {
  /** Height in portrait and landscape, as fractions of the game area. */
  height: OrientationSizes
  /** Width in landscape, as a fraction of the game area. In portrait, the popup has the full width. */
  width?: number
  /** Size on desktop, as fractions of the game area. In a small window, the popup is larger. */
  desktopSize: readonly [width: number, height: number]
  children: ReactNode
}

/** A popup that slides up over the table. On desktop, it stops in the centre. By default, it has a close button. */
export const PopupFrame = ({ height, width = 0.6, desktopSize, children, ...frame }: PopupFrameProps) => (
  <GameCommonPopup
    showPopUp
    showCloseBtn
    isCloseBtnEnabled
    popupHeight={ResponsiveHeight(height.l, height.p, getDesktopPopupFraction(desktopSize[1]))}
    popupWidth={ResponsiveWidth(width, 1, getDesktopPopupFraction(desktopSize[0]))}
    popUpToShow={children}
    {...frame}
  />
)
