import type { ProfileInfo } from '#poker/core/lobbyModel'
import { StaticKey } from '#poker/core/StaticKey'
import type { PlayerModel } from '#poker/services/table/board/playerModel'
import { emptyBoard } from '#poker/services/table/boardModel'
import type { GameDataService } from '#poker/services/table/GameDataService'
import { saleEntries } from './menuActions'

beforeAll(async () => {
  await StaticKey.languageChangeUpdate()
  StaticKey.PROFILE_INFO_DATA = { userId: 42 } as ProfileInfo
})

test.each([
  ['a player with rebuys left', { userId: 42, hasRebuys: true, addon: false }, ['Rebuy']],
  ['a player in the break that sells add-ons', { userId: 42, hasRebuys: true, addon: true }, ['Add-On']],
  ['a player of a tournament without rebuys', { userId: 42, hasRebuys: false, addon: false }, []],
  ['a watcher', { userId: 7, hasRebuys: true, addon: false }, []],
])('the menu sells to %s', (_whom, { userId, hasRebuys, addon }, titles) => {
  const boardModel = {
    ...emptyBoard(),
    players: [{ userId } as PlayerModel],
    rebuyAddonTourney: { rebuy: !addon, addon },
    tableSettings: [{ id: 6, title: 'Auto Rebuy', active: false, status: hasRebuys, enabled: hasRebuys }],
  }
  const shown = saleEntries({ boardModel } as GameDataService).filter(({ show }) => show)
  expect(shown.map(({ title }) => title)).toEqual(titles)
})
