import type { Num } from '#poker/core/num'
import { StaticKey } from '#poker/core/StaticKey'
import { text } from '#shared/text'
import type { DetailsRecord } from './detailsRecord'

export type EntryRow = { rank: Num; userName: string; amount: Num; bountyCount: string }

const SHORT_LIST = 10

/** The player finds himself at the top of a list that he would have to scroll. */
export function ownFirst<Row>(rows: Row[], isOwn: (row: Row) => boolean): Row[] {
  const place = rows.length > SHORT_LIST ? rows.findIndex(isOwn) : -1
  return place < 0 ? rows : [rows[place]!, ...rows.slice(0, place), ...rows.slice(place + 1)]
}

export function entriesOf({ tournamentPlayerList }: DetailsRecord): EntryRow[] | string {
  const ownName = StaticKey.PROFILE_INFO_DATA?.username
  const rows = tournamentPlayerList.map(
    ({ rank, userName, walletAmount, bountyCount = 0, earnedBountyAmount = 0 }) => ({
      rank: rank ?? '-',
      userName: text(userName),
      amount: walletAmount ?? '-',
      bountyCount: bountyCount > 0 ? `${bountyCount}(${earnedBountyAmount})` : '-',
    }),
  )
  return rows.length ? ownFirst(rows, ({ userName }) => userName === ownName) : 'No Entries Found'
}

/** Only plain letters without blanks can stand in a player's name. */
export const cleanSearch = (text: string) => text.replace(/[^\x21-\x7E]/g, '').slice(0, 20)

/** The entries whose name holds the text, the own one first. */
export function fillterWithSerach(entries: EntryRow[], search: string): EntryRow[] {
  const ownName = StaticKey.PROFILE_INFO_DATA?.username
  const wanted = search.toLocaleLowerCase()
  const found = entries.filter(({ userName }) => userName.toLocaleLowerCase().includes(wanted))
  const own = found.find(({ userName }) => userName === ownName)
  return own ? [own, ...found.filter(({ userName }) => userName !== ownName)] : found
}
