import { emptyLog, addToLog } from './debugLog'

test('a repeated event keeps a single entry, with the latest time', () => {
  const noon = Date.UTC(2026, 11, 25, 12, 0, 0)
  const once = addToLog(emptyLog, { dx: 1 }, 'Move', noon)
  expect(once.entries).toEqual(['\n ----- \n    Move       25-12-2026 05:30:00'])
  const twice = addToLog(once, { dx: 1 }, 'Move', noon + 1000)
  expect(twice.entries).toEqual(['\nMove       25-12-2026 05:30:01'])
  expect(addToLog(twice, { dx: 2 }, 'Move', noon).entries).toHaveLength(2)
})
