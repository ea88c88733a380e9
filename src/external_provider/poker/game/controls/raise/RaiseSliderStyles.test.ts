import { StaticKey } from '#poker/core/StaticKey'
import { gameAreaChanged } from '#shared/responsiveSheet'
import { RaiseSliderStyles } from './RaiseSliderStyles'

describe.each([
  [800, 360],
  [568, 320],
  [915, 412],
])('on its side a phone of %d x %d', (width, height) => {
  beforeAll(() => {
    StaticKey.SCREEN_DIMENSION = { x: 0, y: 0, width, height }
    gameAreaChanged()
  })

  test('shows two bets beside each other, and so all four', () => {
    const {
      l_mainContainer: panel,
      l_raisePotButtonsSubContainer: bets,
      l_raisePotButton_many: bet,
    } = RaiseSliderStyles
    const room = panel.width - 2 * panel.padding - 2 * panel.borderWidth
    expect(room).toBeGreaterThan(2 * bet.width + bets.gap)
  })

  test('shows a bet of a million to the cent', () => {
    const { l_inputContainer: field, l_textInput_long: amount } = RaiseSliderStyles
    // Nine figures and a point, in parts of the letters' size.
    expect(field.width - 2 * field.borderWidth).toBeGreaterThan((9 * 0.562 + 0.27) * amount.fontSize)
  })
})
