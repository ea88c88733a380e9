/** The phone's views wait for the end of a message by themselves. */
export const drawTogether = (work: () => void) => work()
