export type PresetKind = 'preFlop' | 'postFlop'

/** Before the flop a preset counts blinds, "2.5x"; after it per cent of the pot, "50%". Either can be "max". */
const UNIT = { preFlop: 'x', postFlop: '%' }
const BLINDS = /^[2-8]([.,]\d{0,2})?$/
const MOST_BLINDS = 8

const isMax = (text: string) => text.toLowerCase() === 'max'

export const withUnit = (kind: PresetKind, text: string) => (isMax(text) ? text : `${text}${UNIT[kind]}`)
export const withoutUnit = (kind: PresetKind, text: string) => (isMax(text) ? text : text.replace(UNIT[kind], ''))

const digitsOf = (text: string) => text.replace(/\D/g, '').replace(/^0+/, '')

/** The last option is for everything above the others. */
function rangeOf(options: string[]) {
  const [low, high] = options.length < 2 ? [] : [options[0], options.at(-2)]
  const whole = (option: string | undefined, none: number) => {
    const value = Number.parseInt(option ?? '', 10)
    return Number.isNaN(value) ? none : value
  }
  return { low: whole(low, 0), high: whole(high, Infinity) }
}

type Field = { kind: PresetKind; options: string[]; accepted: string; shown: string }

/** What the field shows while the player types. Deleting is never refused, and the least counts only at the end. */
export function typed({ kind, options, accepted, shown }: Field, text: string) {
  if (text.length < shown.length || isMax(text)) return text
  const bare = withoutUnit(kind, text)
  if (kind === 'preFlop') return bare === '' || BLINDS.test(bare) ? bare : shown
  const digits = digitsOf(bare)
  return Number(digits) <= rangeOf(options).high ? digits : accepted
}

/** The preset that stands once the player has left the field; nothing when the one before it stays. */
export function settled({ kind, options, shown }: Field): string | undefined {
  if (isMax(shown)) return undefined
  const bare = kind === 'preFlop' ? withoutUnit(kind, shown.trim()).replace(',', '.') : digitsOf(shown)
  const value = Math.floor(Number.parseFloat(bare))
  const { low, high } = rangeOf(options)
  if (Number.isNaN(value) || value < low) return undefined
  if (value > high) return options.at(-1)
  if (kind === 'preFlop' && !(BLINDS.test(bare) && Number(bare) <= MOST_BLINDS)) return undefined
  return withUnit(kind, bare.replace(/\.$/, ''))
}
