import { flushSync } from 'react-dom'

/** Renders all changes that `update` makes in the same frame. Otherwise, some views would follow a frame later. */
export const renderInOneFrame = (update: () => void) => flushSync(update)
