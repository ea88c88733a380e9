import { PresetController } from './PresetController'
import type { PresetKind } from './presetText'

const OPTIONS = {
  preFlop: ['2x', '2.5x', '3x', '5x', 'max'],
  postFlop: ['25%', '50%', '100%', 'max'],
}

function createPresetField(kind: PresetKind, value: string, { options = OPTIONS[kind], isRefused = false } = {}) {
  const saved: string[] = []
  const preset = new PresetController(kind, value, options, async (option) => {
    saved.push(option)
    return isRefused ? value : option
  })
  const shown = () => preset.view.current.text
  /** Clears the field and types `text` key by key. */
  const enter = (text: string) => {
    preset.startTyping()
    while (shown()) preset.handleTextChange(shown().slice(0, -1))
    for (const key of text) preset.handleTextChange(shown() + key)
    preset.endTyping()
  }
  return { preset, saved, shown, enter }
}

test.each<[PresetKind, typed: string, shown: string]>([
  ['preFlop', '4', '4x'],
  ['preFlop', '2.', '2x'],
  ['preFlop', '2.25', '2.25x'],
  ['preFlop', '2,5', '2.5x'],
  ['preFlop', '7', 'max'],
  ['preFlop', 'abc', '3x'],
  ['preFlop', '', '3x'],
  ['postFlop', '75', '75%'],
  ['postFlop', '075', '75%'],
  ['postFlop', '10', '50%'],
  ['postFlop', '0', '50%'],
  ['postFlop', '101', '50%'],
])('%s bet preset: after typing "%s", %s is shown and in effect', (kind, typed, expected) => {
  const before = kind === 'preFlop' ? '3x' : '50%'
  const { enter, saved, shown } = createPresetField(kind, before)
  enter(typed)
  expect(shown()).toBe(expected)
  expect(saved.at(-1) ?? before).toBe(expected)
})

test('picking an option for a bet preset saves it immediately and closes the list', () => {
  const { preset, saved } = createPresetField('postFlop', '50%')
  preset.toggleList()
  preset.pickOption('100%')
  expect(preset.view.current).toEqual({ text: '100%', isOpen: false })
  expect(saved).toEqual(['100%'])
})

test('a bet preset stays at "max" when the player selects the field without typing', () => {
  const { preset, saved, shown } = createPresetField('preFlop', 'max')
  preset.startTyping()
  preset.endTyping()
  expect([shown(), saved]).toEqual(['max', []])
})

test('without options from the server, a preflop preset can be up to 8 blinds', () => {
  const { enter, shown } = createPresetField('preFlop', '3x', { options: [] })
  enter('8')
  expect(shown()).toBe('8x')
  enter('8.5')
  expect(shown()).toBe('8x')
})

test('when the server rejects two presets in a row, the field shows the original one', async () => {
  const { preset, shown } = createPresetField('postFlop', '50%', { isRefused: true })
  preset.pickOption('100%')
  preset.pickOption('25%')
  expect(shown()).toBe('25%')
  await Promise.resolve()
  expect(shown()).toBe('50%')
})
