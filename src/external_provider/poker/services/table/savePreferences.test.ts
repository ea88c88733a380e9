import { SCREEN_NAMES } from '#poker/core/PokerEnums'
import { PokerEventNames } from '#poker/core/PokerEventNames'
import { StaticKey } from '#poker/core/StaticKey'
import { defaultThemeEngineObject, type ThemeEngineObject } from '#poker/core/ThemeEngineObject'
import { type PreferenceChange, savePreferences } from './savePreferences'

/** A server whose answers come when the test says so. */
function server() {
  StaticKey.THEME_ENGINE_OBJECT = defaultThemeEngineObject()
  const asked: Partial<ThemeEngineObject>[] = []
  const answers: ((err?: string) => void)[] = []
  const table = {
    themeEngineRequest: (saved: Partial<ThemeEngineObject>) => {
      asked.push(saved)
      return new Promise<{ err: string | undefined; data: object }>((take) =>
        answers.push((err) => take({ err, data: {} })),
      )
    },
  }
  const save = (change: PreferenceChange) => savePreferences(table as never, change)
  return { asked, save, answer: (err?: string) => answers.shift()!(err) }
}
const stored = () => StaticKey.THEME_ENGINE_OBJECT

const told: unknown[] = []
const hear = (_kind: number, _options: object, text: string) => void told.push(text)
beforeAll(() => void StaticKey.GLOBAL_EMITTER.on(PokerEventNames.SHOW_GAME_COMMON_POPUP, hear))
afterAll(() => void StaticKey.GLOBAL_EMITTER.off(PokerEventNames.SHOW_GAME_COMMON_POPUP, hear))
beforeEach(() => {
  told.length = 0
  StaticKey.CURRENT_SCREEN_NAME = SCREEN_NAMES.GAME
})

test('a change is saved with the preferences as they stand now, without what the server offers', async () => {
  const { asked, save, answer } = server()
  stored().tableType = 3 // a second device
  const saved = save(() => ({ soundType: 1 }))
  expect(asked[0]).toMatchObject({ soundType: 1, tableType: 3 })
  expect(asked[0]).not.toHaveProperty('customBetOptionsPreFlop')
  answer()
  expect([await saved, stored().soundType, told]).toEqual([true, 1, []])
})

test('what the server refuses is as before and told; what has changed meanwhile stays', async () => {
  const { save, answer } = server()
  const saved = save(() => ({ soundType: 1, vibration: 1 }))
  StaticKey.THEME_ENGINE_OBJECT = { ...stored(), vibration: 2 }
  answer('Not now')
  expect([await saved, stored().soundType, stored().vibration, told]).toEqual([false, 0, 2, ['Not now']])
})

test('two quick changes of one preference that are both refused leave it as it was', async () => {
  const { save, answer } = server()
  const flip = () => save(({ showBBDetails }) => ({ showBBDetails: 1 - showBBDetails }))
  const both = [flip(), flip()]
  answer('no')
  await both[0]
  await Promise.resolve()
  answer('no')
  await both[1]
  expect(stored().showBBDetails).toBe(0)
})
