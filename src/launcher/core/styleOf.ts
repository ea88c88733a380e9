import { styleFinder } from '#shared/styleFinder'
import { StaticKey } from './StaticKey'

export const styleOf = styleFinder(StaticKey)
