export type BoardInfo = {
  handId: string
  boardName: string
  maxPlayers: number
  /** The id of the current hand, or 0 between hands. */
  playGroupId: number
  playerHandTime: number
  runItTwiceTable: number
  straddle: number | string
  smallBlind: number
  bigBlind: number
  miniGameName: string
}

export type BuyInInfo = {
  active: boolean
  showPopUp: boolean
  balance: number
  minBuyIn: number
  maxBuyIn: number
  antiBanking: boolean
  showAntiBanking: boolean
  antiBankingTime: number
  /** The server's number for the reserved seat, or -1. */
  tableIndex: number
  tableName: string
  blinds: string
  ante: number
  smallBlind: number
  bigBlind: number
  roomId: number | string
  /** Seconds left to buy in. `totalTimer` is the value at the start of the countdown. */
  timer: number
  totalTimer: number
}

/** A row of the table's settings drawer. */
export type TableSetting = {
  id: number
  title: string
  active: boolean | number
  /** Whether the row is shown at all. */
  status: boolean
  enabled: boolean
}

export type GameInfo = {
  tableName: string
  gameType: string
  turnTime: number
  extraTime: number
  antiBanking: number
  tableStake: string
}
