import { StaticKey } from '#poker/core/StaticKey'
import { invalidateResponsiveSheets } from '#shared/createResponsiveSheet'
import { RaiseSliderStyles } from './RaiseSliderStyles'

describe.each([
  [800, 360],
  [568, 320],
  [915, 412],
])('the raise bar on a phone of %d x %d in landscape', (width, height) => {
  beforeAll(() => {
    StaticKey.SCREEN_DIMENSION = { x: 0, y: 0, width, height }
    invalidateResponsiveSheets()
  })

  test('fits two presets side by side, so that all four fit in two rows', () => {
    const {
      l_mainContainer: panel,
      l_raisePotButtonsSubContainer: bets,
      l_raisePotButton_many: bet,
    } = RaiseSliderStyles
    const availableWidth = panel.width - 2 * panel.padding - 2 * panel.borderWidth
    expect(availableWidth).toBeGreaterThan(2 * bet.width + bets.gap)
  })

  test('fits a bet of a million with cents', () => {
    const { l_inputContainer: field, l_textInput_long: amount } = RaiseSliderStyles
    // The field must have room for nine digits and a decimal point.
    expect(field.width - 2 * field.borderWidth).toBeGreaterThan((9 * 0.562 + 0.27) * amount.fontSize)
  })
})
