import { StaticKey } from '#poker/core/StaticKey'
import { gameAreaChanged } from '#shared/responsiveSheet'
import { RaiseSliderStyles } from './RaiseSliderStyles'

test.each([
  [800, 360],
  [568, 320],
  [915, 412],
])('on its side a phone of %d x %d shows two bets beside each other, and so all four', (width, height) => {
  StaticKey.SCREEN_DIMENSION = { x: 0, y: 0, width, height }
  gameAreaChanged()
  const { l_mainContainer: panel, l_raisePotButtonsSubContainer: bets, l_raisePotButton_many: bet } = RaiseSliderStyles
  const room = panel.width - 2 * panel.padding - 2 * panel.borderWidth
  expect(room).toBeGreaterThan(2 * bet.width + bets.gap)
})
