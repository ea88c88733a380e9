import type { Num } from './num'

/** One button of the lobby's three category rows. */
export type LobbyCategory = {
  id: number
  /** What the table list files this category's rows under. */
  dataKey: number
  index: number
  title: string
  type: '' | 'MAIN' | 'MIDDLE' | 'SUB'
  imageUrl: string
  position: number
  highlight: boolean
  /** A placeholder that stands until the lobby has answered. */
  shimmer: boolean
  middleCategories?: LobbyCategory[]
  subCategories?: LobbyCategory[]
}

/** The signed-in player, as the lobby knows him. */
export type LobbyProfile = {
  username: string
  realBalance: Num
  avatar: string
  userId: Num
  userPlayedTables?: unknown
  errorText?: string | null
  errorCode?: Num
  categories: LobbyCategory[]
  promoBalance: Num
  practiceBalance: Num
  /** 0: every table has its row; otherwise like tables share one. */
  quickLobbyView: number
  cashGameGroupingId?: Num
  tournamentGroupingId?: Num
}
