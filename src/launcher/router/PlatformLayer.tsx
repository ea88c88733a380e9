import { lazy } from 'react'
import { insist } from '#shared/insist'
import { withTimeLimit } from '#shared/withTimeLimit'
import type * as layer from '../platformRoad/road'
import type { Road } from '../session/roads'

let arrival: Promise<typeof layer> | undefined

/** Only an app whose players belong to the operator's own platform fetches what they need. */
const fetchRoad = () => (arrival ??= insist(() => import('../platformRoad/road')))

const LONGEST_WAIT = 15_000

export const platformRoad: Road = {
  takeNews: () =>
    withTimeLimit(fetchRoad(), LONGEST_WAIT).then(
      (road) => road.takeNews(),
      () => 'configError',
    ),
  autoLogin: async () => (await fetchRoad()).autoLogin(),
}

/** The first page of the sign-in; its file has come with the first question. */
export const PlatformLogin = lazy(async () => ({ default: (await fetchRoad()).PlatformLogin }))
