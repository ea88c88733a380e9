import type { TableSession } from '../session'
import * as account from './account'
import * as betting from './betting'
import * as seats from './seats'
import * as talk from './talk'
import * as tournament from './tournament'

const requests = { ...account, ...betting, ...seats, ...talk, ...tournament }

type BoundRequest<Of> = Of extends (table: TableSession, ...fields: infer Fields) => infer Answer
  ? (...fields: Fields) => Answer
  : never
export type Requests = { [Name in keyof typeof requests]: BoundRequest<(typeof requests)[Name]> }

/** Returns the functions for all requests to the server, bound to one table. */
export const createTableRequests = (table: TableSession) =>
  Object.fromEntries(
    Object.entries(requests).map(([name, ask]) => [name, (ask as (table: TableSession) => unknown).bind(null, table)]),
  ) as unknown as Requests
