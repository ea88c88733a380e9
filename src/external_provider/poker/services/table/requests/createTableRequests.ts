import type { TableSession } from '../session'
import * as account from './account'
import * as betting from './betting'
import * as seats from './seats'
import * as talk from './talk'
import * as tournament from './tournament'

const requests = { ...account, ...betting, ...seats, ...talk, ...tournament }

type BoundRequest<Request> = Request extends (table: TableSession, ...fields: infer Fields) => infer Result
  ? (...fields: Fields) => Result
  : never
export type Requests = { [Name in keyof typeof requests]: BoundRequest<(typeof requests)[Name]> }

/** Returns the request functions, bound to one table. `TableConnection` itself requests the snapshot and the exit. */
export const createTableRequests = (table: TableSession) =>
  Object.fromEntries(
    Object.entries(requests).map(([name, request]) => [
      name,
      (request as (table: TableSession) => unknown).bind(null, table),
    ]),
  ) as unknown as Requests
