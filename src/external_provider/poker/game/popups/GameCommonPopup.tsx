import type { ReactNode } from 'react'

export type GameCommonPopupProps = {
  /** False closes the frame; `closePopup` is called once it has slid away. */
  showPopUp: boolean
  closePopup: () => void
  popUpToShow: ReactNode
  /** In points. */
  popupHeight?: number
  popupWidth?: number
  showCloseBtn?: boolean
  isCloseBtnEnabled?: boolean
  closeBtnWidth?: number
  disableTintClick?: boolean
  isBuyInpopup?: boolean
  isStatsPopup?: boolean
  boardId?: string
}

/** The frame in which popups slide up over the table. */
export const GameCommonPopup = (_props: GameCommonPopupProps) => null
