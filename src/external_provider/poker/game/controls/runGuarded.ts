import { MultiClickHandler } from '#poker/core/MultiClickHandler'

const GUARD_TIMEOUT_MS = 800

/**
 * Runs the action of a tap, unless another guarded tap is still being handled at any table. The guard ends after
 * `GUARD_TIMEOUT_MS`, or earlier if the tap's popup receives its data or closes.
 */
export const runGuarded = (key: string, action: () => void) =>
  MultiClickHandler.getInstance().enable(key, action, false, GUARD_TIMEOUT_MS)
