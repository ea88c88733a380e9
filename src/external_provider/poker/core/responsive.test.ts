import { ResponsiveFontSize, ResponsiveHeight, ResponsiveWidth } from './responsive'
import { StaticKey } from './StaticKey'

const layOut = (width: number, height: number) => {
  Object.assign(StaticKey.GAME_DIMENSION, { width, height })
  StaticKey.IS_LANDSCAPE = width > height
}

test('before the first layout a text has the size it was designed with', () => {
  expect(ResponsiveFontSize(19)).toBe(19)
})

test('sizes follow the side that the phone is held on, texts its long side', () => {
  layOut(1125, 519.55)
  expect([ResponsiveWidth(0.5, 0.9), ResponsiveFontSize(19)]).toEqual([562.5, 22.265625])
  layOut(400, 864)
  expect([ResponsiveWidth(0.5, 0.9), ResponsiveHeight(0.5, 0.25), ResponsiveFontSize(10)]).toEqual([360, 216, 16])
})
