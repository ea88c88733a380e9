export type PresetKind = 'preFlop' | 'postFlop'

/** Presets are "max", a multiple of the blind preflop ("2.5x"), or a percentage of the pot postflop ("50%"). */
const PRESET_UNITS = { preFlop: 'x', postFlop: '%' }
const BLINDS_PATTERN = /^[2-8]([.,]\d{0,2})?$/
const MAX_BLINDS = 8

const isMax = (text: string) => text.toLowerCase() === 'max'

export const addUnit = (kind: PresetKind, text: string) => (isMax(text) ? text : `${text}${PRESET_UNITS[kind]}`)
export const removeUnit = (kind: PresetKind, text: string) =>
  isMax(text) ? text : text.replace(PRESET_UNITS[kind], '')

/** Returns the digits of a text as a whole number without leading zeros. */
const extractWholeNumber = (text: string) => text.replace(/\D/g, '').replace(/^0+/, '')

/** Returns the range of the options. The last option doesn't count, because it stands for all higher amounts. */
function getPresetRange(options: string[]) {
  const [min, max] = options.length < 2 ? [] : [options[0], options.at(-2)]
  const parseWholeNumber = (option: string | undefined, fallback: number) => {
    const value = Number.parseInt(option ?? '', 10)
    return Number.isNaN(value) ? fallback : value
  }
  return { min: parseWholeNumber(min, 0), max: parseWholeNumber(max, Infinity) }
}

type PresetField = { kind: PresetKind; options: string[]; accepted: string; currentText: string }

/**
 * Returns the field's new text while the player is typing. Deleting is always allowed, because the minimum is only
 * checked when the player leaves the field.
 */
export function filterTypedText({ kind, options, accepted, currentText }: PresetField, text: string) {
  if (text.length < currentText.length || isMax(text)) return text
  const withoutUnit = removeUnit(kind, text)
  if (kind === 'preFlop') return withoutUnit === '' || BLINDS_PATTERN.test(withoutUnit) ? withoutUnit : currentText
  const digits = extractWholeNumber(withoutUnit)
  return Number(digits) <= getPresetRange(options).max ? digits : accepted
}

/** Returns the preset to save when the player leaves the field. Returns `undefined` to keep the previous preset. */
export function parseTypedPreset({ kind, options, currentText }: PresetField): string | undefined {
  if (isMax(currentText)) return undefined
  const withoutUnit =
    kind === 'preFlop' ? removeUnit(kind, currentText.trim()).replace(',', '.') : extractWholeNumber(currentText)
  const value = Math.floor(Number.parseFloat(withoutUnit))
  const { min, max } = getPresetRange(options)
  if (Number.isNaN(value) || value < min) return undefined
  if (value > max) return options.at(-1)
  if (kind === 'preFlop' && !(BLINDS_PATTERN.test(withoutUnit) && Number(withoutUnit) <= MAX_BLINDS)) return undefined
  return addUnit(kind, withoutUnit.replace(/\.$/, ''))
}
