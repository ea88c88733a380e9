import { flushSync } from 'react-dom'

/** Otherwise some views would draw what has changed now and others a moment later, each with a frame of its own. */
export const drawTogether = (work: () => void) => flushSync(work)
