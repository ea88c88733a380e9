import type { ProfileInfo } from '#poker/core/lobbyModel'
import { StaticKey } from '#poker/core/StaticKey'
import type { PlayerModel } from '#poker/services/table/board/playerModel'
import { createEmptyBoard } from '#poker/services/table/boardModel'
import type { GameDataService } from '#poker/services/table/GameDataService'
import { getPurchaseMenuEntries } from './menuActions'

beforeAll(async () => {
  await StaticKey.languageChangeUpdate()
  StaticKey.PROFILE_INFO_DATA = { userId: 42 } as ProfileInfo
})

test.each([
  ['a player who can rebuy', { userId: 42, hasRebuys: true, addon: false }, ['Rebuy']],
  ['a player during the add-on break', { userId: 42, hasRebuys: true, addon: true }, ['Add-On']],
  ['a player in a tournament without rebuys', { userId: 42, hasRebuys: false, addon: false }, []],
  ['a player who only watches', { userId: 7, hasRebuys: true, addon: false }, []],
])('the side menu offers the right purchases to %s', (_whom, { userId, hasRebuys, addon }, titles) => {
  const boardModel = {
    ...createEmptyBoard(),
    players: [{ userId } as PlayerModel],
    rebuyAddonTourney: { rebuy: !addon, addon },
    tableSettings: [{ id: 6, title: 'Auto Rebuy', active: false, status: hasRebuys, enabled: hasRebuys }],
  }
  const shown = getPurchaseMenuEntries({ boardModel } as GameDataService).filter(({ show }) => show)
  expect(shown.map(({ title }) => title)).toEqual(titles)
})
