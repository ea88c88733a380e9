import type { NumberLike } from '#poker/core/toNumber'
import { StaticKey } from '#poker/core/StaticKey'
import { toText } from '#shared/text'
import type { DetailsRecord } from './detailsRecord'

export type EntryRow = { rank: NumberLike; userName: string; amount: NumberLike; bountyCount: string }

const SHORT_LIST_LENGTH = 10

/** Returns the rows with the player's own row first. A short list keeps its order. */
export function moveOwnRowToTop<Row>(rows: Row[], isOwn: (row: Row) => boolean): Row[] {
  const index = rows.length > SHORT_LIST_LENGTH ? rows.findIndex(isOwn) : -1
  return index < 0 ? rows : [rows[index]!, ...rows.slice(0, index), ...rows.slice(index + 1)]
}

export function toEntryRows({ tournamentPlayerList }: DetailsRecord): EntryRow[] | string {
  const ownName = StaticKey.PROFILE_INFO_DATA?.username
  const rows = tournamentPlayerList.map(
    ({ rank, userName, walletAmount, bountyCount = 0, earnedBountyAmount = 0 }) => ({
      rank: rank ?? '-',
      userName: toText(userName),
      amount: walletAmount ?? '-',
      bountyCount: bountyCount > 0 ? `${bountyCount}(${earnedBountyAmount})` : '-',
    }),
  )
  return rows.length ? moveOwnRowToTop(rows, ({ userName }) => userName === ownName) : 'No Entries Found'
}

/** Removes spaces and non-ASCII characters, and limits the text to 20 characters. */
export const sanitizeSearch = (text: string) => text.replace(/[^\x21-\x7E]/g, '').slice(0, 20)

/** Returns the entries whose player name contains the search text. The player's own entry comes first. */
export function fillterWithSerach(entries: EntryRow[], search: string): EntryRow[] {
  const ownName = StaticKey.PROFILE_INFO_DATA?.username
  const searchedText = search.toLocaleLowerCase()
  const matches = entries.filter(({ userName }) => userName.toLocaleLowerCase().includes(searchedText))
  const ownEntry = matches.find(({ userName }) => userName === ownName)
  return ownEntry ? [ownEntry, ...matches.filter(({ userName }) => userName !== ownName)] : matches
}
