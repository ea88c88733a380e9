import { createStyleFinder } from '#shared/createStyleFinder'
import { StaticKey } from './StaticKey'

export const getLayoutStyle = createStyleFinder(StaticKey)
