import type { TableSession } from '../session'
import * as account from './account'
import * as betting from './betting'
import * as seats from './seats'
import * as talk from './talk'
import * as tournament from './tournament'

const requests = { ...account, ...betting, ...seats, ...talk, ...tournament }

type Request<Of> = Of extends (table: TableSession, ...fields: infer Fields) => infer Answer
  ? (...fields: Fields) => Answer
  : never
export type Requests = { [Name in keyof typeof requests]: Request<(typeof requests)[Name]> }

/** Everything that can be asked of one table's server. */
export const requestsOf = (table: TableSession) =>
  Object.fromEntries(
    Object.entries(requests).map(([name, ask]) => [name, (ask as (table: TableSession) => unknown).bind(null, table)]),
  ) as unknown as Requests
