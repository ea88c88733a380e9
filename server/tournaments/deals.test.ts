import { worth } from './deals'

test.each([
  ['equal stacks share equally', [500, 500], [65, 35], [50, 50]],
  ['twice the chips are not twice the money', [1000, 500], [60, 30], [50, 40]],
  ['a winner takes all by chips', [300, 100], [100], [75, 25]],
  ['of three, each place counts', [50, 30, 20], [70, 30], [45.18, 32.25, 22.57]],
])('%s', (_rule, stacks, prizes, values) => {
  for (const [place, value] of worth(stacks, prizes).entries()) expect(value).toBeCloseTo(values[place]!, 1)
})
