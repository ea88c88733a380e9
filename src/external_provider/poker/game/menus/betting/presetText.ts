export type PresetKind = 'preFlop' | 'postFlop'

/** Presets are "max", a multiple of the blind before the flop ("2.5x"), or a percentage of the pot after it ("50%"). */
const PRESET_UNITS = { preFlop: 'x', postFlop: '%' }
const BLINDS_PATTERN = /^[2-8]([.,]\d{0,2})?$/
const MAX_BLINDS = 8

const isMax = (text: string) => text.toLowerCase() === 'max'

export const addUnit = (kind: PresetKind, text: string) => (isMax(text) ? text : `${text}${PRESET_UNITS[kind]}`)
export const removeUnit = (kind: PresetKind, text: string) =>
  isMax(text) ? text : text.replace(PRESET_UNITS[kind], '')

const extractDigits = (text: string) => text.replace(/\D/g, '').replace(/^0+/, '')

/** Returns the minimum and maximum amount of the options, without the last one, which stands for higher amounts. */
function getPresetRange(options: string[]) {
  const [low, high] = options.length < 2 ? [] : [options[0], options.at(-2)]
  const whole = (option: string | undefined, none: number) => {
    const value = Number.parseInt(option ?? '', 10)
    return Number.isNaN(value) ? none : value
  }
  return { low: whole(low, 0), high: whole(high, Infinity) }
}

type PresetField = { kind: PresetKind; options: string[]; accepted: string; shown: string }

/**
 * Returns the field's new text while the player is typing. Deleting is always allowed, because the minimum is only
 * checked when the player leaves the field.
 */
export function filterTypedText({ kind, options, accepted, shown }: PresetField, text: string) {
  if (text.length < shown.length || isMax(text)) return text
  const bare = removeUnit(kind, text)
  if (kind === 'preFlop') return bare === '' || BLINDS_PATTERN.test(bare) ? bare : shown
  const digits = extractDigits(bare)
  return Number(digits) <= getPresetRange(options).high ? digits : accepted
}

/** Returns the preset to save when the player leaves the field. Returns `undefined` to keep the previous preset. */
export function parseTypedPreset({ kind, options, shown }: PresetField): string | undefined {
  if (isMax(shown)) return undefined
  const bare = kind === 'preFlop' ? removeUnit(kind, shown.trim()).replace(',', '.') : extractDigits(shown)
  const value = Math.floor(Number.parseFloat(bare))
  const { low, high } = getPresetRange(options)
  if (Number.isNaN(value) || value < low) return undefined
  if (value > high) return options.at(-1)
  if (kind === 'preFlop' && !(BLINDS_PATTERN.test(bare) && Number(bare) <= MAX_BLINDS)) return undefined
  return addUnit(kind, bare.replace(/\.$/, ''))
}
