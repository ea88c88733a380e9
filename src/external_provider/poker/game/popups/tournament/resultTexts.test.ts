import { getOrdinalSuffix } from './resultTexts'

test.each([
  ['st', [1, 21, 101]],
  ['nd', [2, 22]],
  ['rd', [3, 23]],
  ['th', [4, 10, 11, 12, 13, 20, 111, 112]],
])('the ordinal suffix "%s" is used for the ranks %j', (suffix, ranks) =>
  expect(ranks.map(getOrdinalSuffix)).toEqual(ranks.map(() => suffix)),
)
