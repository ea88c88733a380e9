import { ResponsiveFontSize, ResponsiveHeight, ResponsiveWidth } from './responsive'
import { StaticKey } from './StaticKey'

const setGameSize = (width: number, height: number) => {
  Object.assign(StaticKey.GAME_DIMENSION, { width, height })
  StaticKey.IS_LANDSCAPE = width > height
}

test('font sizes are not scaled before the first layout', () => {
  expect(ResponsiveFontSize(19)).toBe(19)
})

test('sizes depend on the orientation of the phone, and font sizes on its long side', () => {
  setGameSize(1125, 519.55)
  expect([ResponsiveWidth(0.5, 0.9), ResponsiveFontSize(19)]).toEqual([562.5, 22.265625])
  setGameSize(400, 864)
  expect([ResponsiveWidth(0.5, 0.9), ResponsiveHeight(0.5, 0.25), ResponsiveFontSize(10)]).toEqual([360, 216, 16])
})
