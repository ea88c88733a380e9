import { AUTHENTICATION } from './LauncherFontSizes'
import { onLayoutChange } from './onLayoutChange'
import { getFontSize, ResponsiveWidth } from './responsive'
import { StaticKey } from './StaticKey'

test('sizes are based on the game area of the current layout, not on the screen', () => {
  const area = StaticKey.GAME_DIMENSION
  onLayoutChange({ width: 360, height: 800 })
  expect(area).toMatchObject({ x: 0, width: 360 })
  expect(StaticKey.ORIENTATION_TYPE).toBe('p')
  expect(ResponsiveWidth(0.40625, 0.95)).toBeCloseTo(342)
  expect(getFontSize(AUTHENTICATION.textStyle91)).toBeCloseTo(15.241, 3)

  onLayoutChange({ width: 800, height: 360 })
  expect(area.width).toBeCloseTo(779.52, 4)
  expect(StaticKey.ORIENTATION_TYPE).toBe('l')
  expect(ResponsiveWidth(0.40625, 0.95)).toBeCloseTo(316.68, 4)
  expect(getFontSize(AUTHENTICATION.textStyle91)).toBeCloseTo(15.36, 2)
})
