/** An operator writes his files by hand: a version may be a number there, one note stand without its list. */
export const textIn = (value: unknown) => (typeof value === 'string' || typeof value === 'number' ? `${value}` : '')

export const textsIn = (value: unknown) => [value].flat().map(textIn).filter(Boolean)

export const isSet = (value: unknown) => Boolean(value) && !/^(false|no|0)$/i.test(textIn(value))
