import { act, render, screen } from '@testing-library/react'
import { StaticKey } from '#poker/core/StaticKey'
import { enterLobby } from '#poker/services/lobby/testing/lobbyFixtures'
import { MainCategory } from './MainCategory'

test('a screen reader says which main category is selected', () => {
  const [first, second] = enterLobby().categories
  render(<MainCategory onItemTapped={() => {}} />)
  const getSelectedTitles = () =>
    screen.getAllByRole('button', { pressed: true }).map((button) => button.getAttribute('aria-label'))
  expect(getSelectedTitles()).toEqual([first!.title])
  for (const [category, isSelected] of [
    [first!, false],
    [second!, true],
  ] as const)
    act(() => void StaticKey.GLOBAL_EMITTER.emit(`mainCategoryBtnActive_${category.dataKey}`, isSelected))
  expect(getSelectedTitles()).toEqual([second!.title])
})
