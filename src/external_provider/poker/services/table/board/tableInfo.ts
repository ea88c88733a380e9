export type BoardInfo = {
  handId: string
  boardName: string
  maxPlayers: number
  /** The hand being played; 0 between hands. */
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
  /** The reserved seat's server number; -1 none. */
  tableIndex: number
  tableName: string
  blinds: string
  ante: number
  smallBlind: number
  bigBlind: number
  roomId: number | string
  /** Seconds left and seconds in all to buy in. */
  timer: number
  totalTimer: number
}

/** A row of the table's settings drawer. */
export type TableSetting = {
  id: number
  title: string
  active: boolean | number
  /** Listed. */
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
