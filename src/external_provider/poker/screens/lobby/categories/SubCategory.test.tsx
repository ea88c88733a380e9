import { createEvent, fireEvent, render, screen } from '@testing-library/react'
import { StaticKey } from '#poker/core/StaticKey'
import { enterLobby } from '#poker/services/lobby/testing/lobbyFixtures'
import { SubCategory } from './SubCategory'

test('while the lobby tabs slide, a second tap on the same spot is ignored, but a tap elsewhere is not', () => {
  StaticKey.LOBBY_MAIN_CATEGORY = enterLobby().categories[0]!
  const [first, second, third] = StaticKey.LOBBY_MAIN_CATEGORY.middleCategories!.map(({ title }) => title)
  StaticKey.LOBBY_MIDDLE_CATEGORY = undefined
  const tappedTabs: string[] = []
  render(
    <SubCategory
      onItemTapped={({ title }) => tappedTabs.push(title)}
      onFilterTapped={() => {}}
      onClickMyTicket={() => {}}
    />,
  )
  const tap = (name: string | undefined, pageX: number, timeStamp: number) => {
    const tab = screen.getAllByRole('button', { name })[0]!
    const press = { pageX: { value: pageX }, timeStamp: { value: timeStamp } }
    fireEvent(tab, Object.defineProperties(createEvent.click(tab), press))
  }
  tap(second, 200, 1000)
  tap(third, 208, 1350)
  tap(first, 60, 1450)
  tap(third, 60, 2150)
  expect(tappedTabs).toEqual([second, first, third])
})
