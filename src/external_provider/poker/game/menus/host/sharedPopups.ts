/** Which of the popups that all tables share are open, and for which table. */
export type SharedPopups = {
  boardId: string
  roomId: number
  lobbyId: number
  openMenu: boolean
  openSettings: boolean
  openTheme: boolean
  openExitTable: boolean
  openLeaveSeat: boolean
  openToolTip: boolean
  toolTipMessage: string
  openHandHistory: boolean
  openGameStats: boolean
  openMiniDetails: boolean
  openChat: boolean
  openHandStrength: boolean
  openDealMakingPopup: boolean
  openBettingOptions: boolean
  /** 5 is a moderator of the chat. */
  playerType: number
  chatBlock: number
}

export const noSharedPopups = (): SharedPopups => ({
  boardId: '0',
  roomId: 0,
  lobbyId: 0,
  openMenu: false,
  openSettings: false,
  openTheme: false,
  openExitTable: false,
  openLeaveSeat: false,
  openToolTip: false,
  toolTipMessage: '',
  openHandHistory: false,
  openGameStats: false,
  openMiniDetails: false,
  openChat: false,
  openHandStrength: false,
  openDealMakingPopup: false,
  openBettingOptions: false,
  playerType: 0,
  chatBlock: 0,
})

/** What takes touches now. */
export const touchedPopups = ({ openToolTip: _takesNone, ...popups }: SharedPopups) =>
  Object.entries(popups).flatMap(([name, isOpen]) => (isOpen === true ? [name] : []))

/** The game comes first: all go but a question that the player is being asked, and the tooltip. */
export const withoutPopups = (popups: SharedPopups): SharedPopups => ({
  ...popups,
  openHandStrength: false,
  openHandHistory: false,
  openMenu: false,
  openSettings: false,
  openTheme: false,
  openGameStats: false,
  openMiniDetails: false,
  openChat: false,
  openDealMakingPopup: false,
  openBettingOptions: false,
})
