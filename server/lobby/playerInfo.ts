import type { PlayerInfo, PlayerInfoRefusal } from '#poker/services/protocol/lobbyMessages'
import { BET_OPTIONS, type Account, type Accounts } from '../accounts'
import { menuList } from './menu'
import { seesGroups } from './tableGroups'

/** The client opens its alias popup on this code. */
const ALIAS_NEEDED = 210
const ALIAS = /^[\p{L}\p{N}][\p{L}\p{N}_.-]{2,15}$/u

/** The player, his preferences and the lobby's menu. */
function playerInfo(account: Account): PlayerInfo {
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
    quickLobbyView: seesGroups(account) ? 1 : 0,
    cashGameGroupingId: 0,
    tournamentGroupingId: 0,
    themeEngineObject: { ...theme, avatarImage: '' },
    customBet,
    customBetOptions: BET_OPTIONS,
    menuList,
  }
}

/** Lets players in; those whose name begins with "noalias" have to choose another one first. */
export class Doorman {
  private readonly named = new WeakSet<Account>()

  constructor(private readonly accounts: Accounts) {}

  greet(account: Account, alias: string): PlayerInfo | PlayerInfoRefusal {
    if (!account.userName.toLowerCase().startsWith('noalias') || this.named.has(account)) return playerInfo(account)
    const refusal = this.refusalOf(account, alias)
    if (refusal) return { errorCode: ALIAS_NEEDED, errorMessage: refusal }
    account.userName = alias
    this.named.add(account)
    return playerInfo(account)
  }

  private refusalOf({ userName }: Account, alias: string) {
    if (!alias || alias === userName) return 'Please choose the name that others will see.'
    if (!ALIAS.test(alias)) return 'Please use 3 to 16 letters and digits.'
    const isTaken = this.accounts.all().some((other) => other.userName.toLowerCase() === alias.toLowerCase())
    return isTaken ? 'This name is taken.' : ''
  }
}
