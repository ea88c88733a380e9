import { PresetController } from './PresetController'
import type { PresetKind } from './presetText'

const OPTIONS = {
  preFlop: ['2x', '2.5x', '3x', '5x', 'max'],
  postFlop: ['25%', '50%', '100%', 'max'],
}

function field(kind: PresetKind, value: string, { options = OPTIONS[kind], isRefused = false } = {}) {
  const saved: string[] = []
  const preset = new PresetController(kind, value, options, async (option) => {
    saved.push(option)
    return isRefused ? value : option
  })
  const shown = () => preset.view.current.text
  /** Empties the field and types key by key. */
  const enter = (text: string) => {
    preset.startTyping()
    while (shown()) preset.type(shown().slice(0, -1))
    for (const key of text) preset.type(shown() + key)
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
])('%s: typing "%s" leaves %s, and what shows is what counts', (kind, typed, expected) => {
  const before = kind === 'preFlop' ? '3x' : '50%'
  const { enter, saved, shown } = field(kind, before)
  enter(typed)
  expect(shown()).toBe(expected)
  expect(saved.at(-1) ?? before).toBe(expected)
})

test('a picked option is saved at once and closes the list', () => {
  const { preset, saved } = field('postFlop', '50%')
  preset.toggleList()
  preset.pick('100%')
  expect(preset.view.current).toEqual({ text: '100%', isOpen: false })
  expect(saved).toEqual(['100%'])
})

test('"max" stays as it is when the player only looks in', () => {
  const { preset, saved, shown } = field('preFlop', 'max')
  preset.startTyping()
  preset.endTyping()
  expect([shown(), saved]).toEqual(['max', []])
})

test('without options of the server any preset of the right form is good', () => {
  const { enter, shown } = field('preFlop', '3x', { options: [] })
  enter('8')
  expect(shown()).toBe('8x')
  enter('8.5')
  expect(shown()).toBe('8x')
})

test('a preset that the server refuses goes back, also after a second one', async () => {
  const { preset, shown } = field('postFlop', '50%', { isRefused: true })
  preset.pick('100%')
  preset.pick('25%')
  expect(shown()).toBe('25%')
  await Promise.resolve()
  expect(shown()).toBe('50%')
})
