import type { PlayerInfo, PlayerInfoRefusal } from '#poker/services/protocol/lobbyMessages'
import { BET_OPTIONS, type Account, type Accounts } from '../accounts'
import { menuList } from './menu'
import { hasGroupedView } from './tableGroups'

/** Error code that makes the client ask the player for an alias. */
const ALIAS_NEEDED = 210
const ALIAS_PATTERN = /^[\p{L}\p{N}][\p{L}\p{N}_.-]{2,15}$/u

/** Returns the player, their preferences and the lobby's menu. */
function createPlayerInfo(account: Account): PlayerInfo {
  const { customBet, ...theme } = account.preferences
  return {
    errorMessage: null,
    errorCode: 0,
    userId: account.userId,
    displayUserName: account.userName,
    avatarNumber: String(account.avatarNumber),
    realBalance: account.realBalance,
    playMoneyBalance: account.practiceBalance,
    realPromoBalance: 0,
    userPlayedTables: [],
    quickLobbyView: hasGroupedView(account) ? 1 : 0,
    cashGameGroupingId: 0,
    tournamentGroupingId: 0,
    themeEngineObject: { ...theme, avatarImage: '' },
    customBet,
    customBetOptions: BET_OPTIONS,
    menuList,
  }
}

/**
 * Provides the player info. Players whose name begins with "noalias" have to choose an alias first, which replaces
 * their name.
 */
export class PlayerInfoService {
  private readonly playersWithAlias = new WeakSet<Account>()

  constructor(private readonly accounts: Accounts) {}

  handlePlayerInfoRequest(account: Account, alias: string): PlayerInfo | PlayerInfoRefusal {
    if (!account.userName.toLowerCase().startsWith('noalias') || this.playersWithAlias.has(account))
      return createPlayerInfo(account)
    const refusal = this.validateAlias(account, alias)
    if (refusal) return { errorCode: ALIAS_NEEDED, errorMessage: refusal }
    account.userName = alias
    this.playersWithAlias.add(account)
    return createPlayerInfo(account)
  }

  private validateAlias({ userName }: Account, alias: string) {
    if (!alias || alias === userName) return 'Choose an alias that other players will see.'
    if (!ALIAS_PATTERN.test(alias)) return 'Use 3 to 16 letters and numbers.'
    const isTaken = this.accounts.getAccounts().some((other) => other.userName.toLowerCase() === alias.toLowerCase())
    return isTaken ? 'This alias is taken. Please try another one.' : ''
  }
}
