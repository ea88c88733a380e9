import { SCREEN_NAMES } from '#poker/core/PokerEnums'
import { PokerEventNames } from '#poker/core/PokerEventNames'
import { StaticKey } from '#poker/core/StaticKey'
import { createDefaultThemeEngineObject, type ThemeEngineObject } from '#poker/core/ThemeEngineObject'
import { type PreferenceUpdater, savePreferences } from './savePreferences'

/** Creates a fake server that responds when the test calls `respond`. */
function createFakeServer() {
  StaticKey.THEME_ENGINE_OBJECT = createDefaultThemeEngineObject()
  const requests: Partial<ThemeEngineObject>[] = []
  const answers: ((err?: string) => void)[] = []
  const table = {
    themeEngineRequest: (saved: Partial<ThemeEngineObject>) => {
      requests.push(saved)
      return new Promise<{ err: string | undefined; data: object }>((resolve) =>
        answers.push((err) => resolve({ err, data: {} })),
      )
    },
  }
  const save = (change: PreferenceUpdater) => savePreferences(table as never, change)
  return { requests, save, respond: (err?: string) => answers.shift()!(err) }
}
const getStoredPreferences = () => StaticKey.THEME_ENGINE_OBJECT

const shownMessages: unknown[] = []
const recordMessage = (_kind: number, _options: unknown, text: unknown) => void shownMessages.push(text)
beforeAll(() => void StaticKey.GLOBAL_EMITTER.on(PokerEventNames.SHOW_GAME_COMMON_POPUP, recordMessage))
afterAll(() => void StaticKey.GLOBAL_EMITTER.off(PokerEventNames.SHOW_GAME_COMMON_POPUP, recordMessage))
beforeEach(() => {
  shownMessages.length = 0
  StaticKey.CURRENT_SCREEN_NAME = SCREEN_NAMES.GAME
})

test('a preference change is saved with all other preferences except the options for the bet presets', async () => {
  const { requests, save, respond } = createFakeServer()
  getStoredPreferences().tableType = 3 // changed on another device
  const saved = save(() => ({ soundType: 1 }))
  expect(requests[0]).toMatchObject({ soundType: 1, tableType: 3 })
  expect(requests[0]).not.toHaveProperty('customBetOptionsPreFlop')
  respond()
  expect([await saved, getStoredPreferences().soundType, shownMessages]).toEqual([true, 1, []])
})

test('a refused preference change is undone and reported, and newer changes are kept', async () => {
  const { save, respond } = createFakeServer()
  const saved = save(() => ({ soundType: 1, vibration: 1 }))
  StaticKey.THEME_ENGINE_OBJECT = { ...getStoredPreferences(), vibration: 2 }
  respond('Not now')
  expect([await saved, getStoredPreferences().soundType, getStoredPreferences().vibration, shownMessages]).toEqual([
    false,
    0,
    2,
    ['Not now'],
  ])
})

test('two quick changes of one preference are both undone if the server refuses them', async () => {
  const { save, respond } = createFakeServer()
  const toggle = () => save(({ showBBDetails }) => ({ showBBDetails: 1 - showBBDetails }))
  const results = [toggle(), toggle()]
  respond('no')
  await results[0]
  await Promise.resolve()
  respond('no')
  await results[1]
  expect(getStoredPreferences().showBBDetails).toBe(0)
})
