import { MultiClickHandler } from '#poker/core/MultiClickHandler'

const RELEASE_MS = 800

/**
 * Lets one tap through on all tables together. A popup that opens frees the others when it closes; the time frees them
 * even if none has opened.
 */
export const guarded = (key: string, action: () => void) =>
  MultiClickHandler.getInstance().enable(key, action, false, RELEASE_MS)
