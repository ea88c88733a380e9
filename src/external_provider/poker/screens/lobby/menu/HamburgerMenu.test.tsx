import { act, fireEvent, render, screen } from '@testing-library/react'
import { GENERATE_LOBBY_MENU_LIST } from '#poker/core/menuLists'
import { StaticKey } from '#poker/core/StaticKey'
import { deviceStorage } from '#shared/deviceStorage'
import { HamburgerMenu } from './HamburgerMenu'

test('the dark-theme switch in the side menu changes the theme and stores the choice', async () => {
  void StaticKey.languageChangeUpdate()
  const title = StaticKey.LOCALE_DATA.hamburgerMenu.darkTheme
  const onThemeChange = jest.fn()
  StaticKey.GLOBAL_EMITTER.on('themeChangeupdate', onThemeChange)
  const rows = GENERATE_LOBBY_MENU_LIST()
  const { rerender } = render(<HamburgerMenu closeHamburgerMenu={() => {}} />)
  expect(screen.queryByRole('switch')).toBeNull()
  rerender(<HamburgerMenu closeHamburgerMenu={() => {}} menuItemList={[...rows, { ...rows[0]!, id: 3, title }]} />)
  const theme = screen.getByRole('switch', { name: title })
  expect(theme.getAttribute('aria-checked')).toBe('true')
  fireEvent.click(theme)
  await act(() => new Promise<void>((done) => setTimeout(done, 20)))
  expect(onThemeChange).toHaveBeenCalledWith('')
  expect(await deviceStorage.getData('themeData')).toBe('')
  expect(theme.getAttribute('aria-checked')).toBe('false')
})
