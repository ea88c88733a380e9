import { flushSync } from 'react-dom'

/** Renders all changes at once. Otherwise some views would be updated one frame later than others. */
export const renderInOneFrame = (work: () => void) => flushSync(work)
