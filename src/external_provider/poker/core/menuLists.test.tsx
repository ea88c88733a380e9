import { GENERATE_GAME_MENU_LIST, GENERATE_TOURNAMENT_GAME_MENU_LIST } from './menuLists'
import { StaticKey } from './StaticKey'

test('the menu of a tournament table has no "Leave Seat"', async () => {
  await StaticKey.languageChangeUpdate()
  const titles = (list: { id: number; title: string }[]) => list.map(({ id, title }) => `${id} ${title}`)
  expect(titles(GENERATE_GAME_MENU_LIST())).toContain('1 Leave Seat')
  expect(titles(GENERATE_TOURNAMENT_GAME_MENU_LIST())).toEqual([
    '0 Back to lobby',
    '1 Exit table',
    '2 Table Themes',
    '3 Hand Rankings',
    '4 Vibration',
    '5 Sound',
  ])
})
